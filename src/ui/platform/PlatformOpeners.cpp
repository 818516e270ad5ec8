#include "ui/platform/PlatformOpeners.h"

#include "model/platform/AppInfo.h"
#include "model/platform/Settings.h"
#include "model/utility/Web.h"
#include "ui/dialog/Dialogs.h"

void showPlatform() {
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        Util::loadWebsite(settings("application")["store"].text());
}

void showAchievements() {
    showNotYet();
}
