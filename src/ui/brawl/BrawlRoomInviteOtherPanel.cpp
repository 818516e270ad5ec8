#include "ui/brawl/BrawlRoomInviteOtherPanel.h"

#include "model/language/LanguageLink.h"
#include "model/variable/VariableBook.h"
#include "ui/brawl/BrawlRoomInviteWindow.h"
#include "ui/dialog/Dialogs.h"

BrawlRoomInviteOtherPanel::BrawlRoomInviteOtherPanel(BrawlRoomInviteWindow& window)
    : GameSprite("brawl/BrawlRoomInviteOtherPanel"),
      _window(window),
      _form(make<Form>(std::vector{&inputTxt}, this, [this] { invite(); })) {
    inputTxt.setMaxChars(VariableBook::characterNameLength());
    onPress("inviteBtn", &BrawlRoomInviteOtherPanel::invite);
}

void BrawlRoomInviteOtherPanel::invite() {
    if (inputTxt.text().empty())
        return showError(lang::ERROR_BLANK_NAME());
    _window.doInvite(0, inputTxt.text());
    _form->leave();
}
