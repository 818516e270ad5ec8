// Searches for guilds to apply to.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class GuildApplicationWindow : public GameSpriteWindow {
public:
    GuildApplicationWindow();

private:
    void clearHint();
    void doList();

    TextField& searchTxt = part<TextField>("searchTxt");
    ListView& list;
    const Ref<Form> _form;
    // Whether the field still shows its hint, which is not searched for.
    bool _hint = true;
};
