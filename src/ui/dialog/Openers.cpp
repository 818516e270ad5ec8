// Ways to what is opened from many places.

#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Settings.h"
#include "model/utility/Web.h"
#include "ui/dialog/DialogManager.h"

void DialogManager::showNotYet() {
    showError(Language::getString(LanguageLink::ERROR_NOT_YET));
}

// Gold, credits, energy and tickets are tabs of the services' window; the others have a list of their own.
void DialogManager::showCurrencyServices(int) {
    showNotYet();
}

void DialogManager::showPlayer(int) {
    showNotYet();
}

void DialogManager::showPlatform() {
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        Util::loadWebsite(settings("application")["store"].text());
}
