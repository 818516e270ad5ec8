// Shows who made the game, and its title: three logos, one after another. Event::COMPLETE tells the end.
#pragma once

#include "ui/game/GameScreen.h"

class StartLogos : public EventDispatcher {
public:
    ~StartLogos() override;

    void showFernwickLogo();

private:
    void showCompanyLogo();
    // Over the start screen, which stays.
    void showGameLogo();
    void show(const Ref<GameScreen>& logo, void (StartLogos::*next)());
    void end();

    Ref<GameScreen> _logo;
};
