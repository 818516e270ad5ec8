#include "ui/zone/DifficultyWindow.h"

#include "model/character/Character.h"
#include "model/character/Inventory.h"
#include "ui/item/ItemOpeners.h"
#include "ui/zone/DifficultyTile.h"

DifficultyWindow::DifficultyWindow(const std::string& layout, const std::string& title, int currencyID)
    : GameSpriteWindow(layout),
      _currencyID(currencyID) {
    showText("nameTxt", title);
    listenForClose();
    onPress("consumablesBtn",
            [currencyID] { showUsableItems(me().inventory->getConsumablesByCurrencyID(currencyID)); });
    me().addEventListener(CharacterEvent::INVENTORY_CHANGE, this, &DifficultyWindow::update);
    update();
}

// The placeholder's width is the distance between tiles. Each lies beneath what juts out of the one before it.
void DifficultyWindow::showTiles(const std::vector<Ref<DifficultyTile>>& tiles) {
    const DisplayObject& slot = part<DisplayObject>("placeholderTiles");
    double x = slot.x() - (int(tiles.size()) - 1) * slot.width() / 2;
    for (const Ref<DifficultyTile>& tile : tiles) {
        tile->setPosition(x, slot.y());
        addChildAt(tile.get(), childIndex(&slot) + 1);
        x += slot.width();
    }
}

void DifficultyWindow::update() {
    showPart("consumablesBtn", !me().inventory->getConsumablesByCurrencyID(_currencyID).empty());
}
