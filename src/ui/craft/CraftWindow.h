// The smith's window: tabs for upgrading, exchanging, trading and reforging, and locks that keep items out of them.
#pragma once

#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/Tabs.h"

class CraftWindow : public GameSpriteWindow {
public:
    enum TabIndex { TAB_UPGRADE, TAB_EXCHANGE, TAB_TRADE, TAB_REFORGE };

    CraftWindow();

private:
    void checkTutorial();
    void onLock();

    Tabs& tabs;
};
