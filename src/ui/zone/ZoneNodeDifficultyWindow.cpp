#include "ui/zone/ZoneNodeDifficultyWindow.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "model/consumable/ConsumableRef.h"
#include "model/currency/CurrencyRef.h"
#include "ui/item/ItemOpeners.h"
#include "ui/zone/ZoneNodeDifficultyTile.h"
#include "ui/zone/ZoneOpeners.h"

namespace {

ItemDatas energyConsumables() {
    ItemDatas stacks = me().inventory->getItemsByType(ItemRef::ITEM_TYPE_CONSUMABLE);
    std::erase_if(stacks, [](const ItemData& stack) {
        return stack.qty <= 0 || static_cast<ConsumableRef&>(*stack.itemRef).currencyID != CurrencyRef::CURRENCY_ENERGY;
    });
    return stacks;
}

}  // namespace

ZoneNodeDifficultyWindow::ZoneNodeDifficultyWindow(const ZoneNodeRef& node)
    : GameSpriteWindow("zone/ZoneNodeDifficultyWindow") {
    showText("nameTxt", node.name());
    listenForClose();
    onPress("consumablesBtn", [] { showItems(energyConsumables(), {.compare = false, .added = true}); });
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &ZoneNodeDifficultyWindow::update);
    update();

    // The placeholder's width is the distance between tiles. Each lies beneath the arrow of the one before it.
    const DisplayObject& slot = part<DisplayObject>("placeholderTiles");
    double x = slot.x() - (int(node.difficulties.size()) - 1) * slot.width() / 2;
    for (const auto& [difficulty, entry] : node.difficulties) {
        const auto tile = make<ZoneNodeDifficultyTile>(*entry, difficulty == node.lastDifficulty());
        tile->on(Event::SELECT, this, [this, chosen = entry] { enterZoneNode(chosen, *this); });
        tile->setPosition(x, slot.y());
        addChildAt(tile.get(), childIndex(&slot) + 1);
        x += slot.width();
    }
}

void ZoneNodeDifficultyWindow::update() {
    showPart("consumablesBtn", !energyConsumables().empty());
}
