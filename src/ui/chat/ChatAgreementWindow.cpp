/*
 * Shows the chat terms in a scrolling text and turns the chat on once the player has ticked the
 * box and agreed. Declining only scrolls the window out.
 */
#include "ui/chat/ChatAgreementWindow.h"

#include "dalcs/CharacterDALC.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Parse.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Dialogs.h"
#include "ui/utility/CheckBox.h"
#include "ui/utility/TextScrollBar.h"

ChatAgreementWindow::ChatAgreementWindow()
    : GameSpriteWindow("chat/ChatAgreementWindow"),
      agreeBox(place("agreeBox", make<CheckBox>(lang::CHAT_TOS_AGREE_CHECKBOX()))) {
    TextField& contentTxt = part<TextField>("contentTxt");
    contentTxt.setHtmlText(Util::parseMultiLine(lang::CHAT_TOS()));
    make<TextScrollBar>(contentTxt, part<DisplayObject>("placeholderScrollbar"))->listenForSwipe(&contentTxt);
    onPress("agreeBtn", &ChatAgreementWindow::agree);
    onPress("declineBtn", [this] { scrollOut(); });
    listenForClose();
}

void ChatAgreementWindow::agree() {
    // Without the tick the window stays open, so the player can still set it and try again.
    if (!agreeBox.checked())
        return showError(lang::CHAT_TOS_AGREE_CHECKBOX_CONFIRM());
    saveState().setChatTosVerified(true);
    // The character has to be changed before doSaveConfig(), which is given the character itself.
    me().setChatEnabled(true);
    CharacterDALC::doSaveConfig(me());
    scrollOut();
}
