// The window of the arena. An entry costs tickets and brings a list of opponents.
#pragma once

#include "ui/event/EventWindow.h"

class PvPEventWindow : public EventWindow {
public:
    PvPEventWindow();

private:
    void play() override;
    void showEvent() override;
    void checkTutorial() override;
    void showTeam();
    void showHistory();

    ListView& teamList;
};
