// Players whom the server suggests as friends.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class Message;

class FriendRecommendWindow : public GameSpriteWindow {
public:
    FriendRecommendWindow();

private:
    void doRefreshList();
    void showSuggestions(const Message& reply);

    ListView& list;
};
