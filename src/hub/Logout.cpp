#include "hub/Logout.h"

#include "Main.h"
#include "com/harrowfen/AndroidIAB.h"
#include "hub/Project.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Dialogs.h"

void doLogoutConfirm() {
    if (AppInfo::allowLogout())
        confirm(Main::PROJECT(), lang::UI_LOGOUT(), lang::UI_LOGOUT_CONFIRM(), [] { Main::PROJECT()->doLogout(); });
}

void doExitConfirm() {
    // The channels that ask by themselves. The one that is meant by "xm" calls itself "xiaomi", so the game asks there.
    static constexpr std::string_view OWN_EXIT[] = {"oppo", "vivo", "xm", "uc"};
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID && std::ranges::count(OWN_EXIT, saveState().channelName()))
        AndroidIAB::androidIAB().exitGame();
    else
        confirm(Main::PROJECT(), lang::UI_EXIT_CONFIRM({lang::GAME_NAME()}), Main::close);
}
