// The players whose messages are hidden. A row leads to the profile, where the player can be heard again.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class ChatIgnoresWindow : public GameSpriteWindow {
public:
    ChatIgnoresWindow();

private:
    void showRows();

    ListView& list;
};
