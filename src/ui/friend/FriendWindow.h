// The player's friends, those online first, below a row that leads to the waiting requests.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class FriendWindow : public GameSpriteWindow {
public:
    FriendWindow();

private:
    void showFriends();

    ListView& list;
};
