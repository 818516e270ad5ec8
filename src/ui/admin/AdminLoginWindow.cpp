/*
 * Checks the administrator password with the server and then opens the console. Once on the stage,
 * the window fills in the remembered password and tries it after a short delay; otherwise it waits
 * for Enter or the button. A success stores the password and sets adminLoggedIn.
 */
#include "ui/admin/AdminLoginWindow.h"

#include "dalcs/AdminDALC.h"
#include "extensions/ServerExtension.h"
#include "model/admin/AdminAccess.h"
#include "model/language/LanguageLink.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "model/utility/Strings.h"
#include "runtime/display/Stage.h"
#include "ui/admin/AdminOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/Screen.h"

AdminLoginWindow::AdminLoginWindow() : AdminToolWindow("admin/AdminLoginWindow") {
    passwordTxt.setAllowed(Util::NAME_RESTRICTIONS);
    onEnter(passwordTxt, [this] { doLogin(); });
    onPress("loginBtn", &AdminLoginWindow::doLogin);
    addEventListener(Event::ADDED_TO_STAGE, this, &AdminLoginWindow::onShown);
}

void AdminLoginWindow::onShown() {
    Screen::STAGE().setFocus(&passwordTxt);
    passwordTxt.setText(saveState().adminPassword());
    if (passwordTxt.text().empty())
        return;
    DelayFunction::delay(0.1, this, [this] {
        // Tested again, because the field can be emptied during the delay.
        if (!passwordTxt.text().empty())
            doLogin();
    });
}

void AdminLoginWindow::doLogin() {
    const std::string password = passwordTxt.text();
    if (password.empty())
        return showError(lang::ERROR_BLANK_PASSWORD());
    const auto admit = [password](const Message&) {
        saveState().setAdminPassword(password);
        mine<AdminAccess>().adminLoggedIn = true;
    };
    const auto openConsole = [this](const Message&) {
        showAdminTools();
        scrollOut();
    };
    Screen::STAGE().setFocus(nullptr);
    // `admit` has to run before `openConsole`: without adminLoggedIn, showAdminTools would look
    // for a login window, find this one still open, and do nothing.
    ask(*this, AdminDALC::doLogin(ServerExtension::generateHash(password)),
        {.loading = lang::UI_LOGGING_IN(), .apply = admit, .show = openConsole});
}
