// The window of the gauntlet event, whose entry leads straight into a battle.
#pragma once

#include "ui/event/RunEventWindow.h"

class GauntletEventWindow : public RunEventWindow {
public:
    GauntletEventWindow();
};
