#include "ui/chat/ChatOpeners.h"

#include "ui/dialog/Dialogs.h"

void showChatWindow() {
    showNotYet();
}

void showConversation(int, const std::string&) {
    showNotYet();
}
