// Lists the bonuses of a timed effect and its remaining time. Closes when the effect ends.
#pragma once

#include "ui/game/GameModifierListWindow.h"

class Deadline;

class GameModifierTimeWindow : public GameModifierListWindow {
public:
    // `name` is the effect's name, as HTML. The times are in milliseconds.
    GameModifierTimeWindow(const std::string& name, double remaining, double total, const GameModifiers& modifiers);

    double getMillisecondsRemaining() const;
    void update() override;

private:
    const double _total;
    const Ref<Deadline> _end;

    TextField& sourceTxt = part<TextField>("sourceTxt");
    TextField& timeTxt = part<TextField>("timeTxt");
    Clip& timeBar = part<Clip>("timeBar");
};
