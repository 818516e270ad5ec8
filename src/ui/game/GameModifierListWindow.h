// Lists bonuses.
#pragma once

#include "model/game/GameModifier.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameModifierTile.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

class GameModifierListWindow : public GameSpriteWindow {
public:
    // A derived window can pass its own layout, which needs a part for the list.
    explicit GameModifierListWindow(const GameModifiers& modifiers,
                                    const std::string& layout = "game/GameModifierListWindow");

private:
    // GameScreen keeps the list alive, so a plain reference is enough.
    ListView& list = placeList({.rowHeight = GameModifierTile::PITCH});
};
