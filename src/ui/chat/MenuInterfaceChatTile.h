// The button in the corner of every scene that opens the chat and counts its unread lines. It owns the chat window.
#pragma once

#include "ui/chat/ChatWindow.h"
#include "ui/menu/MenuButton.h"

class MenuInterfaceChatTile : public MenuButton {
public:
    // Null while no scene is shown.
    static MenuInterfaceChatTile* current() { return _current.get(); }

    MenuInterfaceChatTile();

    // Closes the chat, or opens it; on a new device by way of its terms.
    void toggle();
    // Beside a window only the bubble shows, further out in the corner; of a locked button nothing.
    void update() override;
    void clear() override;

private:
    void doClick() override { toggle(); }
    void showTerms();
    void open();
    void updateCounts();

    static inline Weak<MenuInterfaceChatTile> _current;
    const Ref<ChatWindow> _chatWindow = make<ChatWindow>();
};
