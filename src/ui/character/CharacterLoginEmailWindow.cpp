#include "ui/character/CharacterLoginEmailWindow.h"

#include "Main.h"
#include "dalcs/UserDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/Project.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "model/utility/Strings.h"
#include "runtime/display/Button.h"
#include "ui/character/CharacterCreateWindow.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/game/GameBackground.h"

CharacterLoginEmailWindow::CharacterLoginEmailWindow(bool closable)
    : GameSpriteWindow("character/CharacterLoginEmailWindow",
                       {.backgroundAlpha = GameBackground::BG_ALPHA, .scrollAlpha = closable}),
      _form(make<Form>(std::vector{&emailTxt, &passwordTxt}, this, [this] { doLogin(); })) {
    emailTxt.setAllowed(Util::EMAIL_RESTRICTIONS);
    passwordTxt.setAllowed(Util::NAME_RESTRICTIONS);
    if (!closable)
        part<Button>("closeBtn").setVisible(false);
}

void CharacterLoginEmailWindow::created() {
    GameSpriteWindow::created();
    onPress("loginBtn", &CharacterLoginEmailWindow::doLogin);
    onPress("createBtn", &CharacterLoginEmailWindow::doCreate);
    onPress("closeBtn", &CharacterLoginEmailWindow::onClose);
    listenForBack(this, &CharacterLoginEmailWindow::onClose);
    addEventListener(Event::ADDED_TO_STAGE, this, &CharacterLoginEmailWindow::onShown);
}

void CharacterLoginEmailWindow::onShown() {
    removeEventListener(Event::ADDED_TO_STAGE, this, &CharacterLoginEmailWindow::onShown);
    emailTxt.setText(saveState().email());
    passwordTxt.setText(saveState().password());
    if (!emailTxt.text().empty() && !passwordTxt.text().empty())
        doLogin();
    else
        DialogManager::hideLoading();
}

void CharacterLoginEmailWindow::doLogin() {
    const std::string email = emailTxt.text(), password = passwordTxt.text();
    if (email.empty())
        return DialogManager::showError(Language::getString(LanguageLink::ERROR_BLANK_EMAIL));
    if (password.empty())
        return DialogManager::showError(Language::getString(LanguageLink::ERROR_BLANK_PASSWORD));
    _form->leave();
    ask(UserDALC::doLoginEmail(email, ServerExtension::generateHash(password)),
        {.asker = this,
         .loading = Language::getString(LanguageLink::UI_LOGGING_IN),
         .apply = [=](const Message& answer) { Main::PROJECT()->enter(answer, email, password); }});
}

void CharacterLoginEmailWindow::doCreate() {
    if (AppInfo::registerFlag())
        DialogManager::showError(Language::getString(LanguageLink::HARROWFEN_REGIST_CLOSED));
    else
        DialogManager::showDialog(make<CharacterCreateWindow>(emailTxt.text()), {.parent = this});
}

void CharacterLoginEmailWindow::onClose() {
    scrollOut();
    ServerExtension::disconnect({.relog = true});
}
