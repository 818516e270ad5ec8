/*
 * Shows one rune slot and, if it is changeable, runs the steps that change it. A choice leads to a
 * list of runes, directly or through the options window, and the rune picked there leads to a
 * request. The three kinds of request share one path, send, which stores the new runes before the
 * action adjusts items and plays its sound. The tile does not draw the result itself: RunesWindow
 * hears that the character's runes have changed and calls setRune.
 */
#include "ui/rune/RuneTile.h"

#include "dalcs/CharacterDALC.h"
#include "events/item/ItemEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/rune/Runes.h"
#include "model/sound/SoundRef.h"
#include "model/utility/DelayFunction.h"
#include "ui/craft/CraftActions.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayEffects.h"
#include "ui/item/ItemListWindow.h"
#include "ui/item/ItemTooltip.h"
#include "ui/rune/RuneOptionsWindow.h"
#include "ui/utility/Spinner.h"

namespace {

// The reply lists the items that were spent; the same list is taken from the inventory and
// reported to the analytics.
void applyRuneUse(const Message& reply) {
    const ItemDatas spent = ItemData::listFromMessage(reply);
    me().removeItems(spent);
    FernwickAnalytics::checkEconomyTransaction({ECONOMY_TYPE_RUNE, ECONOMY_CONTEXT_GAME, CURRENCY_TYPE_EARNED}, reply,
                                               spent);
    AudioManager::playSoundLink(SoundRef::UPGRADE_ITEM);
}

// A switch leaves the inventory alone, and send has stored the slots already, so only the sound
// remains.
void applyRuneChange(const Message&) {
    AudioManager::playSoundLink(SoundRef::EQUIP);
}

// The items gained are added here; the window that shows them reads the same list from the reply
// later.
void applyRuneExchange(const Message& reply) {
    me().addItems(ItemData::listFromMessage(reply.get(wire::ITEM_ADDED)));
    AudioManager::playSoundLink(SoundRef::EXCHANGE);
}

}  // namespace

RuneTile::RuneTile(int number, const Ref<RuneRef>& rune, bool changeable)
    : GameItemSprite("rune/RuneTile"),
      slot(number),
      _changeable(changeable) {
    setMouseChildren(false);
    setHandCursor(true);
    lightUp(*this);
    part<Clip>("socket").gotoAndStop(Runes::getSlotType(slot));
    setRune(rune);
    if (!changeable)
        return;

    // A filled slot is chosen through its tooltip.
    addEventListener(ItemEvent::ITEM_SELECT, this, &RuneTile::choose);
    on(MouseEvent::CLICK, this, [this] {
        // Asked at the time of the click, since setRune can fill or empty the slot after
        // construction.
        if (!itemRef())
            choose();
    });
}

void RuneTile::setRune(const Ref<RuneRef>& rune) {
    constexpr double ASSET_SCALE = 3;
    // Also called for a null rune, so that a slot that has become empty does not keep the old
    // rune's tooltip.
    setItemTooltip(rune, {.type = _changeable ? ItemTooltip::TYPE_CHANGE : ItemTooltip::TYPE_NONE});
    icon.removeAllChildren();
    const Ref<Asset> picture = rune ? rune->getIconAsset(true, ASSET_SCALE) : nullptr;
    // Without a picture there is nothing to wait for, so the spinner is turned off at once.
    if (!picture)
        return onIconLoaded();
    showSpinner(loadingIcon, true);
    icon.addChild(picture)->whenLoaded(this, &RuneTile::onIconLoaded);
}

void RuneTile::onIconLoaded() {
    showSpinner(loadingIcon, false);
}

void RuneTile::animate() {
    // Hidden first, so that the new rune is not seen in place before its zoom begins.
    icon.setVisible(false);
    DelayFunction::delay(0.25, this, [this] {
        icon.setVisible(true);
        Util::zoomIn(&icon, 7, true);
    });
}

void RuneTile::choose() {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    // A slot that remembers no runes has nothing to switch or exchange, so the options are skipped
    // and the list for inserting opens directly.
    if (me().runes()->getRuneSlotMemory(slot).empty())
        showUsableRunes(nullptr);
    else
        DialogManager::showDialog(make<RuneOptionsWindow>(*this));
}

void RuneTile::showUsableRunes(GameScreen* parent) {
    offer(me().getAvailableRunes(slot), lang::ERROR_RUNE_INSERT_UNAVAILABLE(), parent, [this](const ItemRef& rune) {
        // The inner handler keeps the id instead of the reference, because the player confirms
        // after this call has returned.
        confirm(this, lang::UI_RUNE_INSERT_CONFIRM({rune.coloredName()}),
                [this, id = rune.id] { send(CharacterDALC::doRuneUse(id, slot), applyRuneUse); });
    });
}

void RuneTile::showChangeableRunes(GameScreen* parent) {
    // Unlike inserting and exchanging, a switch is sent without asking for confirmation.
    offerRemembered(parent,
                    [this](const ItemRef& rune) { send(CharacterDALC::doRuneChange(rune.id, slot), applyRuneChange); });
}

void RuneTile::showExchangeableRunes(GameScreen* parent) {
    offerRemembered(parent, [this](const ItemRef& rune) {
        confirm(this, lang::UI_EXCHANGE_CONFIRM_ITEM({rune.coloredName()}), [this, id = rune.id] {
            send(CharacterDALC::doRuneExchange(id, slot), applyRuneExchange,
                 [](const Message& reply) { showGainedItems(reply.get(wire::ITEM_ADDED)); });
        });
    });
}

// The list window takes items with amounts, so each remembered rune is wrapped as an amount of 1:
// three runes make three entries.
void RuneTile::offerRemembered(GameScreen* parent, Chosen chosen) {
    ItemDatas runes;
    for (const Ref<ItemRef>& rune : me().runes()->getChangeableRunes(slot))
        runes.push_back({rune, 1});
    offer(runes, lang::ERROR_RUNE_CHANGE_UNAVAILABLE(), parent, std::move(chosen));
}

void RuneTile::offer(const ItemDatas& runes, const std::string& error, GameScreen* parent, Chosen chosen) {
    // Checked before a window opens, so the player gets the message instead of an empty list.
    if (runes.empty())
        return showError(error);
    const ItemListOptions options{
        .compare = false, .name = ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_RUNE), .select = true};
    ItemListWindow* list = DialogManager::showDialog(make<ItemListWindow>(runes, options), {.parent = parent});
    // The raw pointer is good here because the handler runs on an event of the list itself, which
    // exists at that moment.
    list->on(Event::SELECT, this, [list, chosen = std::move(chosen)] { chosen(*list->selectedItem()); });
    _list = list;
}

void RuneTile::send(const Ref<Request>& request, Request::Answered apply, Request::Answered show) {
    const auto store = [apply = std::move(apply)](const Message& reply) {
        // A reply without slots leaves the present runes as they are; otherwise the whole set is
        // replaced, not just this slot.
        if (!reply.get(wire::RUNE_SLOTS).empty())
            me().setRunes(make<Runes>(reply));
        apply(reply);
    };
    const auto close = [this, show = std::move(show)](const Message& reply) {
        // The player may have closed the list before the reply came, so the weak reference is
        // checked first.
        if (_list)
            _list->scrollOut();
        // The options are closed before `show` runs, so that a window opened by it is not among
        // those being closed.
        OptionsWindow::closeOpen();
        if (show)
            show(reply);
    };
    ask(*this, request, {.disable = false, .apply = store, .show = close});
}
