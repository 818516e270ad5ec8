#include "ui/character/CharacterCreateWindow.h"

#include "Main.h"
#include "dalcs/UserDALC.h"
#include "hub/Project.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Strings.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/game/GameBackground.h"

CharacterCreateWindow::CharacterCreateWindow(const std::string& email)
    : GameSpriteWindow("character/CharacterCreateWindow", {.backgroundAlpha = GameBackground::BG_ALPHA}),
      _form(make<Form>(std::vector{&passwordTxt, &passwordAgainTxt, &emailTxt}, this, [this] { doCreate(); })) {
    passwordTxt.setAllowed(Util::NAME_RESTRICTIONS);
    passwordAgainTxt.setAllowed(Util::NAME_RESTRICTIONS);
    emailTxt.setAllowed(Util::EMAIL_RESTRICTIONS);
    emailTxt.setText(email.empty() ? AppInfo::userEmail() : email);
}

void CharacterCreateWindow::created() {
    GameSpriteWindow::created();
    onPress("createBtn", &CharacterCreateWindow::doCreate);
    listenForClose();
}

const char* CharacterCreateWindow::findError() const {
    if (emailTxt.text().empty())
        return LanguageLink::ERROR_BLANK_EMAIL;
    if (!Util::emailIsValid(emailTxt.text()))
        return LanguageLink::ERROR_INVALID_EMAIL;
    if (passwordTxt.text().empty())
        return LanguageLink::ERROR_BLANK_PASSWORD;
    if (passwordAgainTxt.text().empty())
        return LanguageLink::ERROR_RE_ENTER_PASSWORD;
    if (passwordTxt.text() != passwordAgainTxt.text())
        return LanguageLink::ERROR_MISMATCH_PASSWORD;
    return nullptr;
}

void CharacterCreateWindow::doCreate() {
    if (const char* error = findError())
        return DialogManager::showError(Language::getString(error));
    _form->leave();
    const std::string email = emailTxt.text(), password = passwordTxt.text();
    ask(UserDALC::doCreate(email, password), {.asker = this, .apply = [=](const Message& answer) {
                                                  AppInfo::setUserName(email.substr(0, email.find('@')));
                                                  Main::PROJECT()->enter(answer, email, password);
                                              }});
}
