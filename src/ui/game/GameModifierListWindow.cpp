#include "ui/game/GameModifierListWindow.h"

#include "ui/game/GameModifierTile.h"

GameModifierListWindow::GameModifierListWindow(const GameModifiers& modifiers, const std::string& layout)
    : GameSpriteWindow(layout),
      _list(make<ListView>(part<DisplayObject>("placeholderPanel"), part<DisplayObject>("placeholderPanel"),
                           ListOptions{.rowHeight = GameModifierTile::PITCH})) {
    listenForClose();
    std::vector<Ref<GameModifierTile>> tiles;
    for (const GameModifier& modifier : modifiers) {
        tiles.push_back(make<GameModifierTile>(modifier));
        tiles.back()->setWidth(_list->width());
    }
    _list->setTiles(tiles);
}
