/*
 * Shows which key a locked treasure takes and how many of them the player has. The count follows
 * the inventory, so a key bought from this window shows up as soon as it arrives, and the next
 * act() offers to open instead of to buy. Opening and buying both go through a confirmation first.
 */
#include "ui/dungeon/DungeonTreasureWindow.h"

#include "model/character/Character.h"
#include "model/consumable/ConsumableBook.h"
#include "model/fernwick/AnalyticsNames.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemPurchase.h"

DungeonTreasureWindow::DungeonTreasureWindow(Dungeon& dungeon, DungeonObject& object)
    : DungeonObjectWindow("dungeon/DungeonTreasureWindow", dungeon, object),
      _key(ConsumableBook::getFirstConsumableByType(ConsumableRef::CONSUMABLE_TYPE_KEY)) {
    showText("nameTxt", lang::DUNGEON_TREASURE_NAME());
    showText("descTxt", lang::DUNGEON_TREASURE_LOCKED_DESC({keyName()}));
    showText("keysLabelTxt", Util::formatLabel(lang::UI_KEYS()));
    place("key", make<ItemIcon>(_key, 1, ItemIconOptions{.clickable = true}));
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &DungeonTreasureWindow::update);
    // The listener reports only later changes, so the first count is filled in here.
    update();
}

DungeonTreasureWindow::~DungeonTreasureWindow() = default;

// Without a key item this is 0, and act() then does nothing: there is neither a key to use nor one
// to sell.
int DungeonTreasureWindow::keysOwned() const {
    return _key ? me().getItemQty(*_key) : 0;
}

std::string DungeonTreasureWindow::keyName() const {
    return _key ? _key->coloredName() : lang::UI_KEYS();
}

void DungeonTreasureWindow::update() {
    showText("keysTxt",
             Util::colorString(Util::numberFormat(keysOwned()), keysOwned() > 0 ? Util::COLOR_HIGH : Util::COLOR_LOW));
}

// The keys are counted at the time of the call, so the choice between opening and buying fits the
// current inventory.
void DungeonTreasureWindow::act() {
    if (keysOwned() > 0)
        confirm(this, lang::UI_LOCKED(), lang::DUNGEON_TREASURE_LOCKED_CONFIRM({keyName()}),
                [this] { activate({}, true, true); });
    else if (_key)
        confirm(this, lang::UI_LOCKED(), lang::DUNGEON_TREASURE_LOCKED_PURCHASE({keyName()}),
                [this] { confirmItemPurchase(_key, {.context = ECONOMY_CONTEXT_DUNGEON, .owner = this}); });
}
