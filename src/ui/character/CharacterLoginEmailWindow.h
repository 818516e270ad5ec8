// Signs in with an e-mail address and a password, by itself if both are remembered.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Form.h"

class CharacterLoginEmailWindow : public GameSpriteWindow {
public:
    // Closing it leads back to the choice of a world.
    explicit CharacterLoginEmailWindow(bool closeable = true);

private:
    bool silent() const override { return true; }
    void onShown();
    void doLogin();
    void doCreate();
    void onClose();

    TextField& emailTxt = part<TextField>("emailTxt");
    TextField& passwordTxt = part<TextField>("passwordTxt");
    const Ref<Form> _form;
};
