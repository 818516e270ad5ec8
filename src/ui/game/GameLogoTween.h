// The animated title: its pieces fly over the start screen, rest and fade. Sends Event::COMPLETE at the end.
#pragma once

#include "ui/game/GameSprite.h"

class GameLogoTween : public GameSprite {
public:
    GameLogoTween();

private:
    void created() override;
    void finish();
};
