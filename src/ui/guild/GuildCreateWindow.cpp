/*
 * Turns a name, initials and a charter into a new guild. create() tidies and checks the two texts,
 * lets confirmItemPurchase() settle the price with the player, and only then sends the request.
 * The reply first sets the membership and then the balances. Meanwhile showCost() keeps the price
 * on display up to date.
 */
#include "ui/guild/GuildCreateWindow.h"

#include "dalcs/GuildDALC.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/filter/Filter.h"
#include "model/language/LanguageLink.h"
#include "model/shop/ShopBook.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/Strings.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/guild/GuildActions.h"
#include "ui/item/ItemPurchase.h"

namespace {

// Empty if both will do.
std::string getGuildNameError(const std::string& name, const std::string& initials) {
    // The first failed check decides the message, and blanks come before the filter. With both
    // fields empty, only the missing name is reported.
    if (name.empty())
        return lang::ERROR_BLANK_NAME();
    if (initials.empty())
        return lang::ERROR_BLANK_INITIALS();
    if (!Filter::allow(name))
        return lang::ERROR_INVALID_NAME();
    return Filter::allow(initials) ? "" : lang::ERROR_INVALID_INITIALS();
}

// The report compares the reply with the balances before it.
void payForGuild(const Message& reply) {
    FernwickAnalytics::checkEconomyTransaction(
        {ECONOMY_TYPE_GUILD_CREATE, ECONOMY_CONTEXT_GUILD, CURRENCY_TYPE_SPENT, false}, reply);
    me().checkCurrencyChanges(reply, true);
}

void onGuildCreateReply(const Message& reply) {
    // Success needs a reply without an error that also names a guild. setGuildMembership() is not
    // called at all for an error.
    if (!reply.has(wire::ERROR_CODE) && setGuildMembership(reply)) {
        AudioManager::playSoundLink(SoundRef::PURCHASE);
        showSuccess(lang::UI_GUILD_CREATE_SUCCESS());
    }
    // Outside the condition, so that the balances in a reply are taken over even if no guild was
    // founded.
    payForGuild(reply);
}

}  // namespace

GuildCreateWindow::GuildCreateWindow(const Ref<ItemRef>& charter)
    : GameSpriteWindow("guild/GuildCreateWindow"),
      _charter(charter),
      _form(make<Form>(std::vector{&guildNameTxt, &initialsTxt}, this, [this] { create(); })) {
    guildNameTxt.setMaxChars(VariableBook::guildNameLength());
    initialsTxt.setMaxChars(VariableBook::guildInitialsLength());
    initialsTxt.setAllowed(Util::INITIAL_RESTRICTIONS);
    // The sale is looked up by the shop rotation, so a new rotation can change both the price and
    // its colour.
    me().addEventListener(CharacterEvent::SHOP_ROTATION_ID_CHANGE, this, &GuildCreateWindow::showCost);
    onPress("createBtn", &GuildCreateWindow::create);
    listenForClose();
    showCost();
}

void GuildCreateWindow::showCost() {
    const int currencyID = getPriceCurrency(*_charter);
    const std::string cost = Util::numberFormat(double(_charter->getCost(currencyID, 1)));
    const bool sale = bool(ShopBook::getItemSaleRef(*_charter, me().shopRotationID()));
    // Each icon is tested on its own, so a price in a third currency shows neither.
    showPart("goldIcon", currencyID == CurrencyRef::CURRENCY_GOLD);
    showPart("creditsIcon", currencyID == CurrencyRef::CURRENCY_CREDITS);
    showText("costTxt", sale ? Util::parseString(Util::numberColor(cost)) : cost);
}

void GuildCreateWindow::create() {
    const std::string name = Util::removeExtraWhiteSpace(guildNameTxt.text());
    const std::string initials = Util::removeSpaces(initialsTxt.text());
    // The tidied texts go back into the fields, so the player sees exactly what is checked,
    // confirmed and sent.
    guildNameTxt.setText(name);
    initialsTxt.setText(initials);
    if (const std::string error = getGuildNameError(name, initials); !error.empty())
        return showError(error);

    // Runs after create() may have returned, hence the copy of the name. verbatim() is there
    // because the player typed the name and it lands in a formatted text.
    const auto question = [name](const Purchase& price) {
        return lang::PURCHASE_GUILD_CONFIRM({Util::verbatim(name), Util::numberFormat(price.currencyCost),
                                             CurrencyRef::getCurrencyName(price.currencyID)});
    };
    // Currency and cost come from the confirmed purchase and not from costTxt, which may show
    // another currency or an older price.
    const auto send = [=, this](const Purchase& price) {
        // The reply handler is a plain function that uses nothing of the window, so the membership
        // and the payment do not depend on it.
        ask(*this, GuildDALC::doCreate(name, initials, price.currencyID, price.currencyCost),
            {.always = onGuildCreateReply, .apply = [price](const Message&) { reportCreditsPurchase(price); }});
    };
    confirmItemPurchase(_charter,
                        {.context = ECONOMY_CONTEXT_GUILD, .question = question, .owner = this, .confirm = send});
}
