// Shows three logos in turn: the makers' and the game's. Sends Event::COMPLETE at the end.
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
