/*
 * Logs a player in by email and password, or leads on to the creation of an account. The button,
 * the form and the saved details all end in doLogin(), which checks the fields, sends the request
 * and passes a good answer on to the project. Closing the window also drops the connection.
 */
#include "ui/character/CharacterLoginEmailWindow.h"

#include "Main.h"
#include "dalcs/UserDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/Project.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "model/utility/Strings.h"
#include "ui/character/CharacterCreateWindow.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/game/GameBackground.h"

CharacterLoginEmailWindow::CharacterLoginEmailWindow(bool closeable)
    : GameSpriteWindow("character/CharacterLoginEmailWindow",
                       {.backgroundAlpha = GameBackground::BG_ALPHA, .scrollAlpha = closeable}),
      _form(make<Form>(std::vector{&emailTxt, &passwordTxt}, this, [this] { doLogin(); })) {
    emailTxt.setAllowed(Util::EMAIL_RESTRICTIONS);
    passwordTxt.setAllowed(Util::NAME_RESTRICTIONS);
    showPart("closeBtn", closeable);
    onPress("loginBtn", &CharacterLoginEmailWindow::doLogin);
    onPress("createBtn", &CharacterLoginEmailWindow::doCreate);
    onPress("closeBtn", &CharacterLoginEmailWindow::onClose);
    listenForBack(this, &CharacterLoginEmailWindow::onClose);
    addEventListener(Event::ADDED_TO_STAGE, this, &CharacterLoginEmailWindow::onShown);
}

void CharacterLoginEmailWindow::onShown() {
    // Only the first showing fills in the saved details, so a return to the stage neither
    // overwrites what was typed nor logs in again.
    removeEventListener(Event::ADDED_TO_STAGE, this, &CharacterLoginEmailWindow::onShown);
    emailTxt.setText(saveState().email());
    passwordTxt.setText(saveState().password());
    // With both details saved, the player need not press anything.
    if (!emailTxt.text().empty() && !passwordTxt.text().empty())
        doLogin();
}

void CharacterLoginEmailWindow::doLogin() {
    // Copies, because the answer comes later and the fields may have changed by then.
    const std::string email = emailTxt.text(), password = passwordTxt.text();
    if (email.empty())
        return showError(lang::ERROR_BLANK_EMAIL());
    if (password.empty())
        return showError(lang::ERROR_BLANK_PASSWORD());
    _form->leave();
    // The request carries the password as a hash, while enterByEmail() receives it as typed.
    ask(*this, UserDALC::doLoginEmail(email, ServerExtension::generateHash(password)),
        {.loading = lang::UI_LOGGING_IN(),
         .apply = [=](const Message& answer) { Main::PROJECT()->enterByEmail(answer, email, password); }});
}

void CharacterLoginEmailWindow::doCreate() {
    // While registration is closed only a message appears. Otherwise the email typed so far is
    // carried over to the new window.
    if (AppInfo::registerFlag())
        showError(lang::HARROWFEN_REGIST_CLOSED());
    else
        DialogManager::showDialog(make<CharacterCreateWindow>(emailTxt.text()), {.parent = this});
}

void CharacterLoginEmailWindow::onClose() {
    scrollOut();
    ServerExtension::disconnect({.relog = true});
}
