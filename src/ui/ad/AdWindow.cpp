/*
 * Plays an advert and claims its reward, or skips the offer after a confirmation. Both replies
 * write the next offer into the character's record, and a success closes the window. Removing the
 * window stores the check box and announces the change.
 */
#include "ui/ad/AdWindow.h"

#include "dalcs/CharacterDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Adverts.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemOpeners.h"

namespace {

void applyNextOffer(const Message& reply) {
    if (reply.has(wire::CHARACTER_AD_MILLISECONDS))
        me().setAdMilliseconds(double(reply.get(wire::CHARACTER_AD_MILLISECONDS)));
    if (reply.has(wire::CHARACTER_AD_ITEM)) {
        const ItemData item(reply.get(wire::CHARACTER_AD_ITEM));
        // An item without an itemRef means that there is no next offer, so the old one is cleared.
        me().setAdItem(item.itemRef ? std::optional(item) : std::nullopt);
    }
}

// The counters come last: the reply's are those after the reward.
void applyAdReward(const Message& reply) {
    // This runs for failed replies too: an error brings no items, but the next offer and the
    // timers are still taken over.
    if (!reply.has(wire::ERROR_CODE))
        receiveItems(reply);
    applyNextOffer(reply);
    me().checkTimerChanges(reply);
}

}  // namespace

AdWindow::AdWindow()
    : GameSpriteWindow("ad/AdWindow"),
      disableBox(place("disable", make<CheckBox>(lang::AD_DISABLE_DESC(), saveState().adsDisabled()))) {
    if (const std::optional<ItemData>& reward = me().adItem())
        place("icon", make<ItemIcon>(reward->itemRef, reward->qty, ItemIconOptions{.clickable = true}));
    onPress("watchBtn", [this] { watch(); });
    onPress("skipBtn", [this] { confirmSkip(); });
    listenForClose();
}

void AdWindow::watch() {
    // Sets the flag and tests its old value in one step, so a second press while an advert runs
    // does nothing. Both ways out of the advert clear it again.
    if (std::exchange(_watching, true))
        return;
    const auto claim = [this](int duration) {
        _watching = false;
        ask(*this, CharacterDALC::doAdReward(duration),
            {.disable = false, .always = applyAdReward, .show = [this](const Message&) { scrollOut(); }});
    };
    watchAd(this, {.context = AD_CONTEXT_TOWN, .completed = claim, .abandoned = [this] { _watching = false; }});
}

void AdWindow::confirmSkip() {
    confirm(this, lang::UI_SKIP(), lang::UI_SKIP_DESC(), [this] {
        ask(*this, CharacterDALC::doAdSkip(),
            {.disable = false, .always = applyNextOffer, .show = [this](const Message&) { scrollOut(); }});
    });
}

void AdWindow::remove() {
    saveState().setAdsDisabled(disableBox.checked());
    // Sent after the setting is stored, so a listener that reads it finds the new value.
    me().dispatchEvent(CharacterEvent::AD_MILLISECONDS_CHANGE);
    GameSpriteWindow::remove();
}
