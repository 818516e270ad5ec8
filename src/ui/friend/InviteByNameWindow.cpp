/*
 * Checks that a name was typed and hands it to the function that the caller supplied, which
 * decides what inviting means. The button and the form both end in send().
 */
#include "ui/friend/InviteByNameWindow.h"

#include "model/language/LanguageLink.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/Form.h"

InviteByNameWindow::InviteByNameWindow(const std::string& title, const std::string& action, Invite invite)
    : GameSpriteWindow("friend/InviteByNameWindow"),
      inputTxt(part<TextField>("inputTxt")),
      _invite(invite),
      _form(make<Form>(std::vector{&inputTxt}, this, [this] { send(); })) {
    showText("nameTxt", title);
    showText("inviteBtn", action);
    inputTxt.setMaxChars(VariableBook::characterNameLength());
    onPress("inviteBtn", &InviteByNameWindow::send);
    listenForClose();
}

// Defined here because the header only declares Form, while releasing _form may need the full
// type.
InviteByNameWindow::~InviteByNameWindow() = default;

void InviteByNameWindow::send() {
    if (inputTxt.text().empty())
        return showError(lang::ERROR_BLANK_NAME());
    _form->leave();
    _invite(inputTxt.text());
}
