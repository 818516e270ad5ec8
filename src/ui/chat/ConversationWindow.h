// The small window of a private conversation. It floats over the game without blocking it, and can be dragged.
#pragma once

#include "model/chat/Conversation.h"
#include "ui/chat/ChatBox.h"

class ConversationWindow : public GameSprite {
public:
    // Null while the conversation with that player has no window.
    static ConversationWindow* find(int charID);

    explicit ConversationWindow(const Ref<Conversation>& conversation);

    ChatBox& chatBox() const { return _chatBox; }
    // Brings the whole window onto the screen, as near as it can be to where the player has left it.
    void center() override;
    void remove() override;

private:
    void startDrag(const MouseEvent& event);
    void drag(const MouseEvent& event);
    void stopDrag();

    const Ref<Conversation> _conversation;
    DisplayObject& bg = part<DisplayObject>("bg");
    ChatBox& _chatBox;
    // Where the pointer holds the window, seen from its origin.
    Point _grip;
};
