// Keeps the phone's notifications up to date, which call the player back while the game is closed.
#pragma once

#include "model/character/Me.h"

class Reminders : public LoginPart {
public:
    // Schedules all five, and the daily reward's again at each change of the day.
    Reminders();

    void updateNotifications();
    void updateEnergyRefillNotification();
    void updateTicketsRefillNotification();

private:
    void updateDailyRewardNotification();
};
