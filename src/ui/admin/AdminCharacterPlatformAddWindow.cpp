/*
 * Asks the server to link a platform's user to the character. The request goes through
 * AdminCharacterPlatformsWindow::changeLink, which also refreshes the windows that show the links;
 * this window closes once that has succeeded.
 */
#include "ui/admin/AdminCharacterPlatformAddWindow.h"

#include "dalcs/AdminDALC.h"
#include "model/language/TextKey.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Label.h"
#include "model/utility/Strings.h"
#include "ui/admin/AdminCharacterPlatformsWindow.h"

namespace {

// The dropdown's options are built from this array and its selected index is looked up in it, so
// both follow the same order: index 1 is PLATFORM_IOS.
constexpr int LINKABLE_PLATFORMS[] = {AppInfo::PLATFORM_ANDROID, AppInfo::PLATFORM_IOS, AppInfo::PLATFORM_FERNWICK,
                                      AppInfo::PLATFORM_FACEBOOK, AppInfo::PLATFORM_STEAM};

}  // namespace

AdminCharacterPlatformAddWindow::AdminCharacterPlatformAddWindow(int charID)
    : AdminToolWindow("admin/AdminCharacterPlatformAddWindow"),
      _charID(charID),
      platform(place("platform", make<Dropdown>("admin_platform"_text(),
                                                makeOptions(LINKABLE_PLATFORMS, AppInfo::getPlatformName)))) {
    showText("userIDLabelTxt", Util::formatLabel("admin_user_id"_text()));
    showText("platformLabelTxt", Util::formatLabel("admin_platform"_text()));
    onPress("addBtn", &AdminCharacterPlatformAddWindow::onAdd);
}

void AdminCharacterPlatformAddWindow::onAdd() {
    if (Util::removeExtraWhiteSpace(userIDTxt.text()).empty())
        return;
    const Ref<Request> request =
        AdminDALC::doCharacterPlatformAdd(_charID, LINKABLE_PLATFORMS[platform.selectedIndex()], userIDTxt.text());
    // Passes true because the user may already be linked to another character.
    AdminCharacterPlatformsWindow::changeLink(*this, request, true, [this] { scrollOut(); });
}
