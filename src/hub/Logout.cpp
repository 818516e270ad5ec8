#include "hub/Logout.h"

#include "Main.h"
#include "com/harrowfen/AndroidIAB.h"
#include "hub/Project.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"

void doLogoutConfirm() {
    if (!AppInfo::allowLogout())
        return;
    auto dialog = make<DialogWindow>(DialogWindow::TYPE_YES_NO, lang::UI_LOGOUT(), lang::UI_LOGOUT_CONFIRM());
    dialog->on(DialogEvent::DIALOG_YES, Main::PROJECT(), [] { Main::PROJECT()->doLogout(); });
    DialogManager::showDialog(dialog);
}

void doExitConfirm() {
    static constexpr std::string_view OWN_EXIT[] = {"oppo", "vivo", "xm", "uc"};
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID && std::ranges::count(OWN_EXIT, saveState().channelName()))
        AndroidIAB::androidIAB().exitGame();
    else
        confirm(Main::PROJECT(), lang::UI_EXIT_CONFIRM({lang::GAME_NAME()}), Main::close);
}
