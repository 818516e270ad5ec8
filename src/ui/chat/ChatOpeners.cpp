#include "ui/chat/ChatOpeners.h"

#include <ranges>

#include "model/variable/VariableBook.h"
#include "ui/chat/ChatIgnoresWindow.h"
#include "ui/chat/ChatMuteLogWindow.h"
#include "ui/chat/ChatPlayerWindow.h"
#include "ui/chat/ConversationWindow.h"
#include "ui/chat/MenuInterfaceChatTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/Screen.h"

namespace {

Conversation& findConversation(int charID, const std::string& name, Point point) {
    Ref<Conversation>& conversation = mine<Conversations>().all[charID];
    if (!conversation)
        conversation = make<Conversation>(point, charID, name);
    return *conversation;
}

// Returns null if nothing has opened.
ConversationWindow* openConversation(Conversation& conversation) {
    if (!VariableBook::gameRequirementMet(GameRequirement::TYPE_CHAT) || ConversationWindow::find(conversation.charID))
        return nullptr;
    const auto window = make<ConversationWindow>(&conversation);
    DialogManager::showChatDialog(window.get(), true);
    return window.get();
}

}  // namespace

void showChatWindow() {
    if (MenuInterfaceChatTile* tile = MenuInterfaceChatTile::current(); tile && !isChatWindowOpen())
        tile->toggle();
}

bool isChatWindowOpen() {
    return DialogManager::find<ChatWindow>();
}

Conversation& showConversation(int charID, const std::string& name) {
    Conversation& conversation = findConversation(charID, name, Screen::CENTER());
    if (ConversationWindow* window = openConversation(conversation))
        window->chatBox().focusInput();
    // The windows that a notice has led to would cover it. The last goes first, as it brings back the one before.
    const std::vector<Ref<GameScreen>> dialogs = DialogManager::dialogs();
    for (const Ref<GameScreen>& dialog : dialogs | std::views::reverse)
        if (DialogManager::getDialogLayer(dialog.get()) == GameContainer::LAYER_NOTIFICATION)
            dialog->scrollOut();
    return conversation;
}

Conversation& hearConversation(int charID, const std::string& name) {
    // Above the answers to a question, and beside the menu unless a dialog covers that anyway. Each further window
    // leaves a strip of the earlier ones.
    constexpr int STRIP = 30, STRIPS = 4;
    const Rectangle& screen = Screen::BOUNDS();
    const int left = DialogManager::blocksGame() ? 200 : 270;
    const int strip = int(mine<Conversations>().all.size()) % STRIPS;
    Conversation& conversation = findConversation(charID, name, {screen.x + left + strip * STRIP, screen.y + 156});
    openConversation(conversation);
    return conversation;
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
