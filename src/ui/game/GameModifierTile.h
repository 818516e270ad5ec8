// A row that states one bonus. Pressed, it explains it.
#pragma once

#include <optional>

#include "model/game/GameModifier.h"
#include "runtime/text/TextField.h"
#include "ui/game/ClickTile.h"

class GameModifierTile : public ClickTile {
public:
    // From one row to the next.
    static constexpr double PITCH = 42, SMALL_PITCH = 26;

    // Shows one row for each bonus, as wide as the list.
    static void fillList(ListView& list, const GameModifiers& modifiers, bool small = false);

    // Without a bonus it is a pale dash.
    explicit GameModifierTile(const std::optional<GameModifier>& modifier, bool small = false);

    void setWidth(double width) override;

private:
    void explain();

    const std::optional<GameModifier> _modifier;

    DisplayObject& bg = part<DisplayObject>("bg");
    TextField& descTxt = part<TextField>("descTxt");
};
