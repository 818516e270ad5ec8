// The friends button, with the number of friends who are online and a mark for waiting requests.
#pragma once

#include "ui/menu/MenuButton.h"

class MenuInterfaceFriendsTile : public MenuButton {
public:
    MenuInterfaceFriendsTile();

    void update() override;
};
