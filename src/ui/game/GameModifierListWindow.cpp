/*
 * Fills the list with one full-size tile for each modifier and makes the window closable.
 */
#include "ui/game/GameModifierListWindow.h"

GameModifierListWindow::GameModifierListWindow(const GameModifiers& modifiers, const std::string& layout)
    : GameSpriteWindow(layout) {
    listenForClose();
    GameModifierTile::fillList(list, modifiers);
}
