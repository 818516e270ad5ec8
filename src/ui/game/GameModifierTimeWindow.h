// Lists the bonuses of something that runs out, and how long it still lasts. It closes by itself at the end.
#pragma once

#include "ui/game/GameModifierListWindow.h"

class Deadline;

class GameModifierTimeWindow : public GameModifierListWindow {
public:
    // The name, as HTML, is that of what gives the bonuses. The times are in milliseconds.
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
