// The current announcements as a carousel, with the release notes and a box that keeps this version from opening again.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class CheckBox;

class NewsWindow : public GameSpriteWindow {
public:
    NewsWindow();

    // Also stores the state of the check box.
    void remove() override;

private:
    void showNotes();

    CheckBox& skip;
};
