// Asks for the name of a player to befriend or to invite. It stays open with its text, so that another can follow.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class Form;
class TextField;

class InviteByNameWindow : public GameSpriteWindow {
public:
    using Invite = void (*)(const std::string& name);

    InviteByNameWindow(const std::string& title, const std::string& action, Invite invite);
    ~InviteByNameWindow() override;

private:
    void send();

    TextField& inputTxt;
    const Invite _invite;
    const Ref<Form> _form;
};
