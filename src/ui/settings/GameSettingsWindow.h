// The options of the game and its language, with the ways to the news, the ignored players and the logout.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class GameSettingsPanel;

class GameSettingsWindow : public GameSpriteWindow {
public:
    enum { TAB_GENERAL, TAB_LANGUAGE, TAB_COUNT };

    GameSettingsWindow();

    void remove() override;

private:
    void showAccountButton();
    void showAdminParts();
    // The panels whose tabs have been shown.
    std::vector<GameSettingsPanel*> panels() const;
    // The only way out that saves the options that the server keeps.
    void close();

    Tabs& tabs;
};
