// The button of the bundle for new players, with the time that the offer still runs. It never turns grey.
#pragma once

#include "runtime/time/Timer.h"
#include "ui/menu/MenuButton.h"

class MenuInterfaceNBPTile : public MenuButton {
public:
    MenuInterfaceNBPTile();

    // Whether the player has an offer that can still be taken.
    static bool offerRuns();

    // Start and stop the countdown.
    void show();
    void hide() { _timer = nullptr; }
    // Makes the character send NBP_DATE_CHANGE once the time is up.
    void update() override;

private:
    Ref<Timer> _timer;
};
