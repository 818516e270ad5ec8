// Makes an account with an e-mail address and a password, and enters the game with it.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class CharacterCreateWindow : public GameSpriteWindow {
public:
    explicit CharacterCreateWindow(const std::string& email = {});

private:
    // The text for what is wrong with the fields; empty when they are right.
    std::string findError() const;
    void doCreate();

    TextField& passwordTxt = part<TextField>("passwordTxt");
    TextField& passwordAgainTxt = part<TextField>("passwordAgainTxt");
    TextField& emailTxt = part<TextField>("emailTxt");
    const Ref<Form> _form;
};
