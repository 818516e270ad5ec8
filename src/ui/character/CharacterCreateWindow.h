// Makes an account with an e-mail address and a password, and enters the game with it.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class CharacterCreateWindow : public GameSpriteWindow {
public:
    explicit CharacterCreateWindow(const std::string& email = {});

private:
    void created() override;
    // The text for what is wrong with the fields; nothing when they are right.
    const char* findError() const;
    void doCreate();

    TextField& passwordTxt = part<TextField>("passwordTxt");
    TextField& passwordAgainTxt = part<TextField>("passwordAgainTxt");
    TextField& emailTxt = part<TextField>("emailTxt");
    const Ref<Form> _form;
};
