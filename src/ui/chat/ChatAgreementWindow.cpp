#include "ui/chat/ChatAgreementWindow.h"

#include <sstream>

#include "dalcs/CharacterDALC.h"
#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/CheckBox.h"
#include "ui/utility/TextScrollBar.h"

namespace {

// The terms without the indentation and the empty lines that they have in the table.
std::string getTermsHtml() {
    constexpr const char* SPACE = " \t\r";
    std::istringstream lines(lang::CHAT_TOS());
    std::string html;
    for (std::string line; std::getline(lines, line);)
        if (const std::size_t begin = line.find_first_not_of(SPACE); begin != std::string::npos)
            html += line.substr(begin, line.find_last_not_of(SPACE) + 1 - begin) + "<br>";
    return html;
}

}  // namespace

ChatAgreementWindow::ChatAgreementWindow()
    : GameSpriteWindow("chat/ChatAgreementWindow"),
      agreeBox(place("agreeBox", make<CheckBox>(lang::CHAT_TOS_AGREE_CHECKBOX()))) {
    TextField& contentTxt = part<TextField>("contentTxt");
    contentTxt.setHtmlText(getTermsHtml());
    make<TextScrollBar>(contentTxt, part<DisplayObject>("placeholderScrollbar"))->listenForSwipe(&contentTxt);
    onPress("agreeBtn", &ChatAgreementWindow::agree);
    onPress("declineBtn", [this] { scrollOut(); });
    listenForClose();
}

void ChatAgreementWindow::agree() {
    if (!agreeBox.checked())
        return showError(lang::CHAT_TOS_AGREE_CHECKBOX_CONFIRM());
    saveState().setChatTosVerified(true);
    me().setChatEnabled(true);
    CharacterDALC::doSaveConfig(me());
    scrollOut();
}
