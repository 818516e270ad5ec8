// A private conversation with one player. It is kept for the whole login, also while its window is closed.
#pragma once

#include <map>

#include "model/character/Me.h"
#include "model/chat/ChatData.h"
#include "runtime/display/Geometry.h"

// Sends Event::CHANGE for each new message.
class Conversation : public EventDispatcher {
public:
    Conversation(Point point, int charID, const std::string& name) : point(point), charID(charID), name(name) {}

    // Where its window stands.
    Point point;
    const int charID;
    // Empty if the player's own message began the conversation.
    const std::string name;

    // The oldest first.
    const std::vector<ChatData>& messages() const { return _messages; }
    void addMessage(const ChatData& message);

private:
    std::vector<ChatData> _messages;
};

struct Conversations : LoginPart {
    // By the partner's character id.
    std::map<int, Ref<Conversation>> all;
    // A refusal does not say which message it means.
    int lastWrittenTo = 0;
};
