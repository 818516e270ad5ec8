// The base of the windows that offer a place at several difficulties, side by side. A button leads to the consumables
// that restore what they cost, while the player has any.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class DifficultyTile;

class DifficultyWindow : public GameSpriteWindow {
protected:
    // The layout is or includes zone/DifficultyWindow. `currencyID` is one of CurrencyRef.
    DifficultyWindow(const std::string& layout, const std::string& title, int currencyID);

    void showTiles(const std::vector<Ref<DifficultyTile>>& tiles);

private:
    void update() override;

    const int _currencyID;
};
