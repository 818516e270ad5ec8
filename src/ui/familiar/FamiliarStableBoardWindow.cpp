/*
 * Offers the familiars of the inventory as tiles and boards the one that is selected. The tiles
 * are built once, in the constructor, and later changes of the inventory only refresh their
 * counts. A selection leads through the limit check and a confirmation to the server, and the
 * reply then updates the stable and the inventory together.
 */
#include "ui/familiar/FamiliarStableBoardWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/item/ItemEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/familiar/FamiliarStable.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "model/variable/VariableBook.h"
#include "server/ErrorCode.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"

FamiliarStableBoardWindow::FamiliarStableBoardWindow() : GameSpriteWindow("familiar/FamiliarStableBoardWindow") {
    constexpr int TYPE = ItemRef::ITEM_TYPE_FAMILIAR;
    showText("nameTxt", lang::UI_BOARD());
    showText("descTxt", lang::UI_BOARD_FAMILIAR_STABLE_SELECT({ItemRef::getItemName(TYPE)}));

    for (const ItemData& stack : ItemData::sortLoot(me().inventory->getItemsByType(TYPE))) {
        const auto tile = make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true, .loaded = false});
        tile->setItemTooltip(stack.itemRef, {.qty = stack.qty, .type = ItemTooltip::TYPE_SELECT, .boarding = true});
        // The handler holds its own copy of the stack, because the sorted list lives no longer
        // than this loop.
        tile->on(ItemEvent::ITEM_SELECT, this, [=, this] { board(static_cast<const FamiliarRef&>(*stack.itemRef)); });
        _tiles.push_back(tile);
    }
    ListView& list = addItemCells(placeList(itemGrid()));
    list.setEmptyText(lang::UI_BOARD_FAMILIAR_STABLE_BLANK({ItemRef::getItemNamePlural(TYPE)}));
    list.setTiles(_tiles);
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &FamiliarStableBoardWindow::updateTiles);
    listenForClose();
}

void FamiliarStableBoardWindow::board(const FamiliarRef& familiar) {
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    // The limit counts copies of this one familiar: if it were 5, a familiar with 5 boarded would
    // get the error and no question.
    if (me().familiarStable()->getFamiliarQty(familiar) >= VariableBook::familiarStableMaxQty())
        return showErrorCode(ErrorCode::FAMILIAR_STABLE_MAX);

    // Captures nothing, so it changes the player's data without touching this window.
    const auto apply = [](const Message& reply) {
        me().setFamiliarStable(make<FamiliarStable>(reply));
        me().removeItems(ItemData::listFromMessage(reply));
    };
    // The id is copied, since the answer comes after this call has returned.
    confirm(this, lang::UI_BOARD_FAMILIAR_STABLE_CONFIRM({familiar.coloredName(), lang::UI_STABLE()}),
            [=, this, id = familiar.id] { ask(*this, CharacterDALC::doFamiliarStableBoard(id), {.apply = apply}); });
}

void FamiliarStableBoardWindow::updateTiles() {
    for (const Ref<ItemIcon>& tile : _tiles) {
        tile->setQty(me().getItemQty(*tile->itemRef()));
        tile->setRank();
        Util::setObjectEnabled(tile.get(), tile->qty() > 0);
    }
}
