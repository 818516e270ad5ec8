// A row that shows one bonus, and explains it when pressed.
#pragma once

#include <optional>

#include "model/game/GameModifier.h"
#include "runtime/text/TextField.h"
#include "ui/game/ClickTile.h"

class GameModifierTile : public ClickTile {
public:
    // The distance between rows.
    static constexpr double PITCH = 42, SMALL_PITCH = 26;

    // Shows one row for each bonus, as wide as the list.
    static void fillList(ListView& list, const GameModifiers& modifiers, bool small = false);

    // Without a modifier the row shows a pale dash.
    explicit GameModifierTile(const std::optional<GameModifier>& modifier, bool small = false);

    void setWidth(double width) override;

private:
    void explain();

    const std::optional<GameModifier> _modifier;

    DisplayObject& bg = part<DisplayObject>("bg");
    TextField& descTxt = part<TextField>("descTxt");
};
