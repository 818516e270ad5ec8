// Ways to what is opened from many places.

#include <fmt/format.h>

#include "model/platform/AppInfo.h"
#include "model/platform/Settings.h"
#include "model/utility/Web.h"
#include "runtime/platform/Log.h"
#include "ui/dialog/DialogManager.h"

// Gold, credits, energy and tickets are tabs of the services' window; the others have a list of their own.
void DialogManager::showCurrencyServices(int currencyID) {
    warn(fmt::format("There is no window yet where to get currency {}", currencyID));
}

void DialogManager::showPlatform() {
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        Util::loadWebsite(settings("application")["store"].text());
}
