/*
 * Opens the offer wall and later collects what the player has earned there. The two halves are
 * joined by services().offerwallShown: opening sets it, a check without `force` needs it, and a
 * reply with credits clears it.
 */
#include "ui/platform/Offerwall.h"

#include "dalcs/CharacterDALC.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyBook.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "ui/instance/ArrivalPopups.h"
#include "ui/instance/Instance.h"
#include "ui/item/ItemOpeners.h"

namespace {

void onOfferwallCredits(const Message& reply) {
    if (reply.has(wire::ERROR_CODE))
        return;
    // A reply with 0 credits leaves the flag set, so that the next check asks the server again.
    if (const int credits = reply.get(wire::OFFERWALL_CREDITS); credits > 0) {
        services().offerwallShown = false;
        showCreditsPurchased(credits, ECONOMY_TYPE_OFFERWALL, lang::UI_OFFERWALL());
        FernwickAnalytics::trackAdEnd({{CurrencyBook::lookup(CurrencyRef::CURRENCY_CREDITS), credits}},
                                      AD_CONTEXT_OFFERWALL, AD_TYPE_OFFERWALL);
    }
    // Reached for 0 credits too; only an error skips it.
    me().checkCurrencyChanges(reply);
}

}  // namespace

void showOfferwall() {
    if (!AppInfo::isMobile())
        return;
    services().offerwallShown = true;
    // The wall can be opened while no scene or no instance exists, and then there is no check to
    // reset.
    if (Instance* room = scenes() ? scenes()->instance() : nullptr)
        room->popups->resetOfferwallCheck();
    guardKit([] { services().offerwall->showOfferwall(); });
    FernwickAnalytics::trackAdStart(AD_CONTEXT_OFFERWALL, AD_TYPE_OFFERWALL);
}

bool doCheckOfferwallCredits(bool force) {
    // `force` replaces the flag but not the login: without a player the result is false in either
    // case.
    if (!loggedIn() || !(force || services().offerwallShown))
        return false;
    CharacterDALC::doCheckOfferwall()->then(&me(), onOfferwallCredits);
    // True means that a request went out, not that credits were found.
    return true;
}
