// The terms of the chat, which have to be accepted once on each device.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class CheckBox;

class ChatAgreementWindow : public GameSpriteWindow {
public:
    ChatAgreementWindow();

private:
    void agree();

    CheckBox& agreeBox;
};
