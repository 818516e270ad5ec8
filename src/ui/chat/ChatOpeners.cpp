#include "ui/chat/ChatOpeners.h"

#include "model/variable/VariableBook.h"
#include "runtime/display/Stage.h"
#include "ui/chat/ChatIgnoresWindow.h"
#include "ui/chat/ChatMuteLogWindow.h"
#include "ui/chat/ChatPlayerWindow.h"
#include "ui/chat/ConversationWindow.h"
#include "ui/chat/MenuInterfaceChatTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/Screen.h"

void showChatWindow() {
    if (MenuInterfaceChatTile* tile = MenuInterfaceChatTile::current(); tile && !isChatWindowOpen())
        tile->toggle();
}

bool isChatWindowOpen() {
    return DialogManager::find<ChatWindow>();
}

Conversation& showConversation(int charID, const std::string& name) {
    Ref<Conversation>& conversation = mine<Conversations>().all[charID];
    if (!conversation)
        conversation = make<Conversation>(Screen::CENTER(), charID, name);
    if (VariableBook::gameRequirementMet(GameRequirement::TYPE_CHAT) && !ConversationWindow::find(charID)) {
        const auto window = make<ConversationWindow>(conversation);
        auto* typing = dynamic_cast<TextField*>(Screen::STAGE().focus());
        DialogManager::showChatDialog(window.get());
        // Anybody can open this window by writing, and would then be sent the rest of a password.
        if (typing && typing->password())
            Screen::STAGE().setFocus(typing);
        else
            window->chatBox().focusInput();
    }
    return *conversation;
}

void showPrivateRefusal(const Message& refusal) {
    if (const ConversationWindow* window = ConversationWindow::find(mine<Conversations>().lastWrittenTo))
        window->chatBox().parseMessage(refusal);
    else
        showError(ChatBox::getRefusalText(refusal));
}

void showChatIgnoresWindow(GameScreen* parent) {
    DialogManager::showDialog(make<ChatIgnoresWindow>(), {.parent = parent});
}

void showChatPlayerWindow(int charID, const std::string& name, const DialogOptions& options, const std::string& log) {
    // The window leads to the profile, and the profile back to it. The open one keeps the chat that it was opened with.
    for (const Ref<GameScreen>& dialog : DialogManager::dialogs())
        if (auto* open = dynamic_cast<ChatPlayerWindow*>(dialog.get()); open && open->charID() == charID && log.empty())
            return DialogManager::showDialog(open);
    DialogManager::showDialog(make<ChatPlayerWindow>(charID, name, log), options);
}

void showChatMuteLogWindow(int charID, GameScreen* parent) {
    DialogManager::showDialog(make<ChatMuteLogWindow>(charID),
                              {.parent = parent, .layer = DialogManager::getDialogLayer(parent)});
}
