// Links a further user of a sign-in platform to a player's account.
#pragma once

#include "ui/admin/AdminToolWindow.h"
#include "ui/dropdown/Dropdown.h"

class AdminCharacterPlatformAddWindow : public AdminToolWindow {
public:
    explicit AdminCharacterPlatformAddWindow(int charID);

private:
    void onAdd();

    const int _charID;

    TextField& userIDTxt = part<TextField>("userIDTxt");
    Dropdown& platform;
};
