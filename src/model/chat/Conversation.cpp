/*
 * Adds a message under the world chat's limit, then notifies the listeners.
 */
#include "model/chat/Conversation.h"

#include "model/variable/VariableBook.h"

void Conversation::addMessage(const ChatData& message) {
    keepLine(_messages, message, VariableBook::worldChatMessageLimit());
    dispatchEvent(Event::CHANGE);
}
