/*
 * Sells the player one of two services for a beaten familiar, or lets it go after a question. The
 * constructor needs a combatant that canOffer() accepts, because prices and texts use its
 * familiar, rarity and services without checking them. The window borrows that combatant: walkIn()
 * moves it into the window's own layer, and remove() returns it to the field. A purchase runs from
 * purchase() to accept(), which sends the request and closes the window through its `show`
 * callback; decline() calls `_declined` and closes it without a request.
 */
#include "ui/battle/BattleCaptureWindow.h"

#include "dalcs/BattleDALC.h"
#include "events/character/CharacterEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/familiar/FamiliarBook.h"
#include "model/familiar/FamiliarStable.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/rarity/RarityRef.h"
#include "model/service/ServiceRef.h"
#include "model/shop/ShopBook.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "runtime/time/PropertyTween.h"
#include "ui/battle/BattleField.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/familiar/FamiliarOpeners.h"
#include "ui/item/ItemPurchase.h"
#include "ui/tutorial/Tutorial.h"

// What sets the two offers apart. `part` is joined with a suffix, so "chance" and "CostTxt" name
// the text "chanceCostTxt".
struct BattleCaptureWindow::Offer {
    // The beginning of the names of its parts.
    std::string part;
    // A pointer to the getter instead of the service, so the static offers hold nothing from the
    // tables and look the service up each time a price is needed.
    Ref<ServiceRef> (RarityRef::*serviceRef)() const;
    TextKey question;

    // At the present price.
    Purchase priceFor(const FamiliarRef& familiar) const {
        const Ref<ServiceRef> service = (*familiar.rarityRef().*serviceRef)();
        const int currency = getPriceCurrency(*service);
        return {service, currency, int(service->getCost(currency))};
    }
};

const BattleCaptureWindow::Offer BattleCaptureWindow::PERSUADE{"chance", &RarityRef::captureChanceServiceRef,
                                                               lang::PURCHASE_PERSUADE_CONFIRM};
const BattleCaptureWindow::Offer BattleCaptureWindow::BRIBE{"guarantee", &RarityRef::captureGuaranteeServiceRef,
                                                            lang::PURCHASE_BRIBE_CONFIRM};

bool BattleCaptureWindow::canOffer(const BattleEntity& entity) {
    // Checked from the familiar down to its services, so a missing link ends the test before it is
    // used.
    const Ref<RarityRef> rarity = entity.captureFamiliarRef ? entity.captureFamiliarRef->rarityRef() : nullptr;
    return rarity && rarity->captureChanceServiceRef() && rarity->captureGuaranteeServiceRef();
}

BattleCaptureWindow::BattleCaptureWindow(BattleField& field, BattleEntity& entity, std::function<void()> declined)
    : GameSprite("battle/BattleCaptureWindow"),
      _field(&field),
      _entity(&entity),
      _familiar(*entity.captureFamiliarRef),
      _declined(std::move(declined)) {
    // Moves what lies above the container into it, so that it fades in along with it. `above`
    // stays the same because each move brings the next child down to that index: with the
    // container at 2 of 5 children, index 3 is moved twice and the loop ends at a count of 3.
    for (const int above = childIndex(&container) + 1; above < childCount();)
        container.addChild(childAt(above));
    // Must come before walkIn(), which measures its goal from the layer's position.
    BattleCaptureWindow::center();
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &BattleCaptureWindow::center);
    showTexts();
    showCosts();
    // The sale depends on the shop rotation, so the costs are shown anew when it changes.
    me().addEventListener(CharacterEvent::SHOP_ROTATION_ID_CHANGE, this, &BattleCaptureWindow::showCosts);
    onPress("chanceBtn", [this] { purchase(PERSUADE); });
    onPress("guaranteeBtn", [this] { purchase(BRIBE); });
    onPress("closeBtn", &BattleCaptureWindow::decline);
    onPress("viewBtn", [this] { showFamiliar(_familiar.id); });
    listenForBack(this, &BattleCaptureWindow::decline);
    listenForForward([this] { purchase(PERSUADE); });
    walkIn();
}

BattleCaptureWindow::~BattleCaptureWindow() = default;

// The layer lies exactly over the field, so the combatant keeps its coordinates.
void BattleCaptureWindow::center() {
    GameSprite::center();
    Util::addBG(backdrop, 0.8);
    // Has to follow the centring, since it undoes the window's own position: with the field's
    // origin at 400 and the window at 100, the layer goes to 300.
    layer.setPosition(BattleField::origin().x - x(), BattleField::origin().y - y());
}

void BattleCaptureWindow::showTexts() {
    // Counts the familiars among the items and those in the stable.
    const int owned = me().getItemQty(_familiar) + me().familiarStable()->getFamiliarQty(_familiar);
    showText("captureText", lang::BATTLE_CAPTURE_CONTEXT({_familiar.coloredName()}));
    showText("chanceSuccessTxt", lang::BATTLE_CAPTURE_CHANCE({_familiar.rarityRef()->getCaptureSuccessString()}));
    showText("guaranteeSuccessTxt", lang::BATTLE_CAPTURE_CHANCE({Util::numberFormat(100)}, true));
    showText("ownedText", lang::BATTLE_CAPTURE_OWNED({Util::colorString(Util::numberFormat(owned),
                                                                        owned > 0 ? Util::COLOR_HIGH : Util::COLOR_LOW),
                                                      ItemRef::getItemName(ItemRef::ITEM_TYPE_FAMILIAR)}));
}

void BattleCaptureWindow::showCosts() {
    for (const Offer* offer : {&BRIBE, &PERSUADE}) {
        const Purchase price = offer->priceFor(_familiar);
        const std::string cost = Util::numberFormat(price.currencyCost);
        const bool sale = ShopBook::getItemSaleRef(*price.itemRef, me().shopRotationID()) != nullptr;
        showPart(offer->part + "GoldIcon", price.currencyID == CurrencyRef::CURRENCY_GOLD);
        showPart(offer->part + "CreditsIcon", price.currencyID == CurrencyRef::CURRENCY_CREDITS);
        showText(offer->part + "CostTxt", sale ? Util::parseString(Util::numberColor(cost)) : cost);
    }
}

void BattleCaptureWindow::walkIn() {
    const DisplayObject& placeholder = part<DisplayObject>("placeholderPosition");
    const double delay = 0.1 / _field->getSpeed();
    // The server may offer a beaten one without reviving it.
    if (_entity->isDead()) {
        // At least 1, so that a total of 0 does not leave the combatant without health.
        _entity->setHealthCurrent(std::max(1, _entity->healthTotal));
        _entity->updateAsset();
    }
    _entity->setBars(false);
    _entity->setAlpha(1);
    _entity->setLayer(layer);
    // Blocks the buttons until the combatant has arrived.
    setMouseChildren(false);
    const double seconds =
        _entity->walkTo({placeholder.x() - layer.x(), placeholder.y() - layer.y()}, delay, [window = Weak(this)] {
            // The walk belongs to the combatant and can outlast the window, hence the weak
            // reference.
            if (!window)
                return;
            // Follows enabled() instead of simply turning the mouse on, so a window that was
            // disabled during the walk stays blocked.
            window->setMouseChildren(window->enabled());
            window->checkTutorial();
        });
    // Both fade in over the same delay and duration as the walk, so light and combatant arrive
    // together.
    for (Sprite* fading : {&backdrop, &container}) {
        fading->setAlpha(0);
        PropertyTween::to(fading, seconds, {.alpha = 1}, {.delay = delay});
    }
}

void BattleCaptureWindow::checkTutorial() {
    const Purchase price = PERSUADE.priceFor(_familiar);
    // The guide does not point at a button that the player cannot pay for. A balance equal to the
    // cost is enough.
    if ((price.currencyID == CurrencyRef::CURRENCY_CREDITS ? me().credits() : me().gold()) < price.currencyCost)
        return;
    const TutorialOptions options{
        .object = &part<DisplayObject>("chanceBtn"), .arrow = Tutorial::DOWN, .tween = true, .save = false};
    // The second step is tried only if the first was not shown. Once either is, purchase() skips
    // its question, for both offers.
    if (Tutorial::showStep(Tutorial::FAMILIAR_CAPTURE_FIRST, options) ||
        Tutorial::showStep(Tutorial::FAMILIAR_CAPTURE_SECOND, options))
        _confirm = false;
}

void BattleCaptureWindow::purchase(const Offer& offer) {
    // Worked out at the click, so it can differ from the price that was current when the window
    // opened.
    const Purchase price = offer.priceFor(_familiar);
    if (!_confirm)
        return accept(price);
    // The text is built from the purchase that is passed in, not from `price`, so it names the
    // amount that is being confirmed.
    const auto question = [this, text = offer.question](const Purchase& asked) {
        return text({_familiar.coloredName(), Util::numberFormat(asked.currencyCost),
                     CurrencyRef::getCurrencyName(asked.currencyID)});
    };
    confirmItemPurchase(price.itemRef, {.context = ECONOMY_CONTEXT_BATTLE,
                                        .question = question,
                                        .owner = this,
                                        .confirm = [this](const Purchase& confirmed) { accept(confirmed); }});
}

void BattleCaptureWindow::accept(const Purchase& purchase) {
    // Captures nothing of the window, and `apply` below captures only the purchase, so neither
    // depends on it. Only `close` uses the window.
    const auto pay = [](const Message& reply) {
        FernwickAnalytics::checkEconomyTransaction(
            {ECONOMY_TYPE_BATTLE_CAPTURE, ECONOMY_CONTEXT_BATTLE, CURRENCY_TYPE_SPENT, false}, reply);
        me().checkCurrencyChanges(reply, true);
    };
    const auto close = [this](const Message&) {
        checkTutorialChanges();
        AudioManager::playSoundLink(SoundRef::PURCHASE);
        remove();
    };
    // Sends the currency and cost of the purchase handed in, without working out the price again.
    ask(*this,
        BattleDALC::doCaptureAccept(_entity->index, purchase.itemRef->id, purchase.currencyID, purchase.currencyCost),
        {.always = pay, .apply = [purchase](const Message&) { reportCreditsPurchase(purchase); }, .show = close});
}

void BattleCaptureWindow::decline() {
    confirm(this, lang::BATTLE_CAPTURE_DECLINE({ItemRef::getItemName(ItemRef::ITEM_TYPE_FAMILIAR)}), [this] {
        AudioManager::playSoundLink(SoundRef::FAMILIAR_DECLINE);
        // Called before remove(), while the window and its callback are still in place.
        _declined();
        remove();
    });
}

void BattleCaptureWindow::remove() {
    // A second call does nothing, so the combatant is given back only once.
    if (!parent())
        return;
    cancelCallbacks(this);
    // The combatant leaves the layer before the window goes, or it would vanish from the screen
    // with it.
    _field->takeBack(*_entity);
    GameSprite::remove();
}
