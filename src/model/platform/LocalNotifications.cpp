/*
 * Passes requests for notifications on to the current mobile kit, provided that AppInfo allows
 * them.
 */
#include "model/platform/LocalNotifications.h"

#include "model/platform/Services.h"
#include "model/utility/SaveState.h"

void doScheduleLocalNotification(int notificationID, int seconds, const std::string& name, const std::string& desc) {
    if (!AppInfo::allowAppNotifications() || saveState().appNotificationsDisabled())
        return;
    services().mobileKit->cancelNotification(notificationID);
    services().mobileKit->scheduleNotification(notificationID, seconds, name, desc);
}

void doCancelLocalNotification(int notificationID) {
    // Unlike scheduling, this does not ask for the player's switch, so notifications planned
    // before it was turned off can still be withdrawn.
    if (AppInfo::allowAppNotifications())
        services().mobileKit->cancelNotification(notificationID);
}

void doCancelLocalNotifications() {
    if (AppInfo::allowAppNotifications())
        services().mobileKit->cancelNotifications();
}
