#include "ui/chat/ChatOpeners.h"

#include "Main.h"
#include "model/chat/Conversation.h"
#include "model/variable/VariableBook.h"
#include "ui/dialog/Dialogs.h"

namespace {

// Leaves a window that is open already as it is.
void showConversationWindow(Conversation&) {
    showNotYet();
}

}  // namespace

void showChatWindow() {
    showNotYet();
}

bool isChatWindowOpen() {
    return false;
}

Conversation& showConversation(int charID, const std::string& name) {
    Ref<Conversation>& conversation = mine<Conversations>().all[charID];
    if (!conversation)
        conversation = make<Conversation>(Main::CENTER(), charID, name);
    if (VariableBook::gameRequirementMet(GameRequirement::TYPE_CHAT))
        showConversationWindow(*conversation);
    return *conversation;
}

void showChatPlayerWindow(int, const std::string&, GameScreen*) {
    showNotYet();
}

void showChatIgnoresWindow(GameScreen*) {
    showNotYet();
}
