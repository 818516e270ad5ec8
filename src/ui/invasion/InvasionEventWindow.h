// The window of the invasion. An entry costs badges and leads into a battle at the chosen wave.
#pragma once

#include "ui/event/RunEventWindow.h"

class InvasionEventWindow : public RunEventWindow {
public:
    InvasionEventWindow();

private:
    void showStats() override;
};
