// The title of the game: its pieces come flying over the start screen, stand there for a moment and fade. Its end is
// told by Event::COMPLETE.
#pragma once

#include "ui/game/GameSprite.h"

class GameLogoTween : public GameSprite {
public:
    GameLogoTween();

private:
    void created() override;
    void finish();
};
