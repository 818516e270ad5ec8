// Invites any player to the brawl room by name.
#pragma once

#include "ui/game/GameSprite.h"
#include "ui/utility/Form.h"

class BrawlRoomInviteWindow;

class BrawlRoomInviteOtherPanel : public GameSprite {
public:
    explicit BrawlRoomInviteOtherPanel(BrawlRoomInviteWindow& window);

private:
    void invite();

    BrawlRoomInviteWindow& _window;
    TextField& inputTxt = part<TextField>("inputTxt");
    const Ref<Form> _form;
};
