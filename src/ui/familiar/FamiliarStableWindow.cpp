/*
 * Lists the familiars of a stable and, if it may be changed, releases the one that is selected.
 * The constructor fills the list from the stable it is given; showStable then runs again whenever
 * the player's stable changes. Each row comes from makeTile, which attaches the release only in a
 * changeable window.
 */
#include "ui/familiar/FamiliarStableWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/item/ItemEvent.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/CountText.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/TextWindow.h"
#include "ui/display/DisplayColor.h"
#include "ui/familiar/FamiliarStableBoardWindow.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemTooltip.h"

FamiliarStableWindow::FamiliarStableWindow(const Ref<FamiliarStable>& stable, bool changeable)
    : GameSpriteWindow("familiar/FamiliarStableWindow"),
      _changeable(changeable) {
    showText("nameTxt", lang::UI_STABLE());
    showText("descTxt", lang::UI_BOARD_FAMILIAR_STABLE_DESC({ItemRef::getItemNamePlural(ItemRef::ITEM_TYPE_FAMILIAR)}));
    onPress("addBtn", [] { DialogManager::showDialog(make<FamiliarStableBoardWindow>()); });
    onPress("helpBtn", &FamiliarStableWindow::onHelp);
    Util::setObjectEnabled(&part<DisplayObject>("addBtn"), changeable);
    // Reads the player's stable afresh instead of keeping `stable`, because boarding and releasing
    // each put a new object in its place.
    if (changeable)
        me().on(CharacterEvent::FAMILIAR_STABLE_CHANGE, this, [this] { showStable(*me().familiarStable()); });
    listenForClose();
    showStable(*stable);
}

// Entries without a known familiar or without copies are left out, so makeTile can count on a
// reference and a quantity above 0.
void FamiliarStableWindow::showStable(const FamiliarStable& stable) {
    ItemDatas boarded;
    for (const FamiliarStableData& entry : stable.familiars())
        if (entry.familiarRef && entry.qty > 0)
            boarded.push_back({entry.familiarRef, entry.qty});
    list.setRows(ItemData::sortLoot(boarded), [this](const ItemData& stack) { return makeTile(stack); });
}

Ref<ItemIcon> FamiliarStableWindow::makeTile(const ItemData& boarded) {
    const auto tile =
        make<ItemIcon>(boarded.itemRef, boarded.qty, ItemIconOptions{.clickable = true, .showRanks = false});
    // Sets the count against the most that may be boarded, in place of the plain quantity.
    tile->setQtyText(formatCount(boarded.qty, VariableBook::familiarStableMaxQty()));
    if (_changeable) {
        tile->setItemTooltipType(ItemTooltip::TYPE_RELEASE);
        tile->on(ItemEvent::ITEM_SELECT, this, [this, familiar = boarded.itemRef] { release(*familiar); });
    }
    return tile;
}

// The reverse of boarding: the reply carries the new stable, which replaces the old one, and the
// items that go back to the inventory. Nothing changes before the reply is applied.
void FamiliarStableWindow::release(const ItemRef& familiar) {
    const auto apply = [](const Message& reply) {
        me().setFamiliarStable(make<FamiliarStable>(reply));
        me().addItems(ItemData::listFromMessage(reply));
    };
    // Copies the id, as the confirmation outlasts this call and its reference to the familiar.
    confirm(this, lang::UI_RELEASE_FAMILIAR_STABLE_CONFIRM({familiar.coloredName(), lang::UI_STABLE()}),
            [=, this, id = familiar.id] { ask(*this, CharacterDALC::doFamiliarStableRelease(id), {.apply = apply}); });
}

void FamiliarStableWindow::onHelp() {
    DialogManager::showDialog(make<TextWindow>(lang::UI_STABLE(), lang::FAMILIAR_STABLE_HELP_DESC()), {.parent = this});
}
