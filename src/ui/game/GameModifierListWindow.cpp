#include "ui/game/GameModifierListWindow.h"

GameModifierListWindow::GameModifierListWindow(const GameModifiers& modifiers, const std::string& layout)
    : GameSpriteWindow(layout) {
    listenForClose();
    list.setRows(modifiers, [this](const GameModifier& modifier) {
        auto tile = make<GameModifierTile>(modifier);
        tile->setWidth(list.width());
        return tile;
    });
}
