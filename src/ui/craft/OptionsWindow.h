// The base of the windows that offer three things to do with a slot of runes or enchants.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class OptionsWindow : public GameSpriteWindow {
public:
    // Closes the open one, if there is one. A window above it must be closed first, since that brings this one back.
    static void closeOpen();

protected:
    OptionsWindow();

    // Labels the next button and returns it.
    DisplayObject& addOption(const std::string& label, std::function<void()> call);

private:
    int _count = 0;
};
