/*
 * Runs the chat button: a press closes the open chat, opens it, or first asks for agreement to its
 * terms. While the chat is open the button lies in the chat's layer, and the window's CLOSE event
 * puts it back into the UI layer. Its count follows the window's CHANGE event.
 */
#include "ui/chat/MenuInterfaceChatTile.h"

#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "ui/chat/ChatAgreementWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/Screen.h"

MenuInterfaceChatTile::MenuInterfaceChatTile()
    : MenuButton({.layout = "chat/MenuInterfaceChatTile",
                  .text = lang::UI_CHAT(),
                  .requirement = GameRequirement::TYPE_CHAT}) {
    _current = this;
    _chatWindow->addEventListener(Event::CHANGE, this, &MenuInterfaceChatTile::updateCounts);
    _chatWindow->on(Event::CLOSE, this,
                    [this] { Screen::CONTAINER().addToLayer(this, GameContainer::LAYER_UI, false); });
    updateCounts();
}

void MenuInterfaceChatTile::update() {
    constexpr Point SHIFT{2, 14};
    MenuButton::update();
    const bool besideWindow = DialogManager::getDialogLayerCount(GameContainer::LAYER_DIALOG) > 0;
    part<DisplayObject>("nameTxt").setVisible(!besideWindow);
    container().setPosition(besideWindow ? SHIFT.x : 0, besideWindow ? SHIFT.y : 0);
    // A locked button stays visible while no window is open and vanishes beside one.
    container().setVisible(enabled() || !besideWindow);
}

// While the terms are already on screen, a press does nothing, so they can't be stacked.
void MenuInterfaceChatTile::toggle() {
    if (_chatWindow->parent())
        _chatWindow->remove();
    else if (saveState().chatTosVerified())
        open();
    else if (!DialogManager::find<ChatAgreementWindow>())
        showTerms();
}

void MenuInterfaceChatTile::showTerms() {
    const auto terms = make<ChatAgreementWindow>();
    // CLOSE alone doesn't tell whether the player agreed, so the saved flag is read again.
    terms->on(Event::CLOSE, this, [this] {
        if (saveState().chatTosVerified())
            open();
    });
    DialogManager::showChatDialog(terms.get());
}

// The button stands above the window's backdrop, to close the chat as well.
void MenuInterfaceChatTile::open() {
    _chatWindow->open();
    Screen::CONTAINER().addToLayer(this, GameContainer::LAYER_CHAT_WINDOWS);
}

void MenuInterfaceChatTile::clear() {
    MenuButton::clear();
    _chatWindow->clear();
    _current = nullptr;
}

// Two guild lines and three global ones show 5 in the guild's colour; without guild lines the
// global colour is used, also for the dots that stand for zero.
void MenuInterfaceChatTile::updateCounts() {
    const int guild = _chatWindow->getPendingCount(ChatWindow::TAB_GUILD);
    const int total = guild + _chatWindow->getPendingCount(ChatWindow::TAB_GLOBAL);
    showText("countTxt",
             Util::colorString(total > 0 ? Util::numberFormat(total) : "· · ·",
                               ChatWindow::getTabColor(guild > 0 ? ChatWindow::TAB_GUILD : ChatWindow::TAB_GLOBAL)));
}
