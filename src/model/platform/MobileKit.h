// The kit of both phone systems for local notifications and the app icon's badge. This base stands for a missing kit.
#pragma once

#include <string>

#include "runtime/base/Object.h"

class MobileKit : public Object {
public:
    virtual bool isSupported() const { return false; }
    virtual void registerForNotifications() {}
    virtual void useDarkDialogTheme() {}
    virtual void setBadgeNumber(int) {}

    virtual void scheduleNotification(int /*id*/, int /*seconds*/, const std::string& /*title*/,
                                      const std::string& /*text*/) {}
    virtual void cancelNotification(int /*id*/) {}
    virtual void cancelNotifications() {}
};
