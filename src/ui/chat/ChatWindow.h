// The world chat and the guild chat, in two tabs. There is one for each login, which listens also while it is closed.
#pragma once

#include "ui/chat/ChatBox.h"
#include "ui/game/GameSpriteWindow.h"

// Sends Event::CHANGE whenever it has refreshed the unread counts.
class ChatWindow : public GameSpriteWindow {
public:
    enum TabID : int { TAB_GLOBAL, TAB_GUILD };
    static Color getTabColor(TabID tab);

    ChatWindow();

    void open();
    int getPendingCount(TabID tab) const { return _boxes[tab]->pendingCount(); }
    void update() override;
    void clear() override;

private:
    // Whenever no other window has the keys, so that the player can type on. Not on phones, where the keyboard would
    // slide over the chat unasked.
    void takeKeyboard();
    void showTab();
    void onMessage(TabID tab, const Message& push);
    void onNotification(const Message& push);
    void updateCounts();

    const Ref<ChatBox> _boxes[2];
    Tabs& tabs;
};
