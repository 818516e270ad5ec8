// Notifications that a phone shows while the game is closed. Elsewhere these calls do nothing.
#pragma once

#include <string>

enum LocalNotificationID {
    NOTIFICATION_ENERGY_ID = 1,
    NOTIFICATION_TICKETS_ID,
    NOTIFICATION_DAILY_REWARD,
    NOTIFICATION_DAY_SEVEN,
    NOTIFICATION_DAY_THIRTY
};

// Replaces the earlier one of that id. Does nothing while the player has switched notifications off.
void doScheduleLocalNotification(int notificationID, int seconds, const std::string& name, const std::string& desc);
void doCancelLocalNotification(int notificationID);
void doCancelLocalNotifications();
