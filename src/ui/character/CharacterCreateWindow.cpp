#include "ui/character/CharacterCreateWindow.h"

#include "Main.h"
#include "dalcs/UserDALC.h"
#include "hub/Project.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Strings.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/game/GameBackground.h"

CharacterCreateWindow::CharacterCreateWindow(const std::string& email)
    : GameSpriteWindow("character/CharacterCreateWindow", {.backgroundAlpha = GameBackground::BG_ALPHA}),
      _form(make<Form>(std::vector{&passwordTxt, &passwordAgainTxt, &emailTxt}, this, [this] { doCreate(); })) {
    passwordTxt.setAllowed(Util::NAME_RESTRICTIONS);
    passwordAgainTxt.setAllowed(Util::NAME_RESTRICTIONS);
    emailTxt.setAllowed(Util::EMAIL_RESTRICTIONS);
    emailTxt.setText(email.empty() ? AppInfo::userEmail() : email);
    onPress("createBtn", &CharacterCreateWindow::doCreate);
    listenForClose();
}

std::string CharacterCreateWindow::findError() const {
    if (emailTxt.text().empty())
        return lang::ERROR_BLANK_EMAIL();
    if (!Util::emailIsValid(emailTxt.text()))
        return lang::ERROR_INVALID_EMAIL();
    if (passwordTxt.text().empty())
        return lang::ERROR_BLANK_PASSWORD();
    if (passwordAgainTxt.text().empty())
        return lang::ERROR_RE_ENTER_PASSWORD();
    if (passwordTxt.text() != passwordAgainTxt.text())
        return lang::ERROR_MISMATCH_PASSWORD();
    return {};
}

void CharacterCreateWindow::doCreate() {
    if (const std::string error = findError(); !error.empty())
        return showError(error);
    _form->leave();
    const std::string email = emailTxt.text(), password = passwordTxt.text();
    ask(*this, UserDALC::doCreate(email, password), {.apply = [=](const Message& answer) {
        AppInfo::setUserName(email.substr(0, email.find('@')));
        Main::PROJECT()->enterByEmail(answer, email, password);
    }});
}
