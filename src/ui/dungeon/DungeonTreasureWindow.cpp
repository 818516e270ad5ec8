#include "ui/dungeon/DungeonTreasureWindow.h"

#include "model/character/Character.h"
#include "model/consumable/ConsumableBook.h"
#include "model/fernwick/AnalyticsNames.h"
#include "model/utility/Label.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemIcon.h"
#include "ui/item/ItemPurchase.h"

DungeonTreasureWindow::DungeonTreasureWindow(Dungeon& dungeon, DungeonObject& object)
    : DungeonObjectWindow("dungeon/DungeonTreasureWindow", dungeon, object),
      _key(ConsumableBook::getFirstConsumableByType(ConsumableRef::CONSUMABLE_TYPE_KEY)) {
    showText("nameTxt", "dungeon_treasure_name"_text());
    showText("descTxt", "dungeon_treasure_locked_desc"_text({keyName()}));
    showText("keysLabelTxt", Util::formatLabel("ui_keys"_text()));
    place("key", make<ItemIcon>(_key, 1, ItemIconOptions{.clickable = true}));
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &DungeonTreasureWindow::update);
    update();
}

DungeonTreasureWindow::~DungeonTreasureWindow() = default;

int DungeonTreasureWindow::keysOwned() const {
    return _key ? me().getItemQty(*_key) : 0;
}

std::string DungeonTreasureWindow::keyName() const {
    return _key ? _key->coloredName() : "ui_keys"_text();
}

void DungeonTreasureWindow::update() {
    showText("keysTxt",
             Util::colorString(Util::numberFormat(keysOwned()), keysOwned() > 0 ? Util::COLOR_HIGH : Util::COLOR_LOW));
}

void DungeonTreasureWindow::act() {
    if (keysOwned() > 0)
        confirm(this, "ui_locked"_text(), "dungeon_treasure_locked_confirm"_text({keyName()}),
                [this] { activate({}, true, true); });
    else if (_key)
        confirm(this, "ui_locked"_text(), "dungeon_treasure_locked_purchase"_text({keyName()}),
                [this] { confirmItemPurchase(_key, {.context = ECONOMY_CONTEXT_DUNGEON, .owner = this}); });
}
