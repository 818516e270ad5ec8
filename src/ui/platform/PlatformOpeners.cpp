/*
 * Leads the player to web pages or to the platform's own screens, as far as the running platform
 * has them; elsewhere the calls do nothing.
 */
#include "ui/platform/PlatformOpeners.h"

#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/platform/Settings.h"
#include "model/utility/Web.h"
#include "model/variable/VariableBook.h"

void showPlatform() {
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        Util::loadWebsite(settings("application")["store"].text());
}

void showAchievements() {
    if (!AppInfo::allowAchievements())
        return;
    // On iOS a player who is not authenticated gets only the login from this call, and the
    // achievements open when it is called again.
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID)
        services().gamesServices->showAchievements();
    else if (AppInfo::platform() == AppInfo::PLATFORM_IOS && !services().gameCenter->isAuthenticated())
        services().gameCenter->authenticate();
    else if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        services().gameCenter->showAchievements();
}

void showForums() {
    Util::loadWebsite(VariableBook::gameForumsURL());
}
