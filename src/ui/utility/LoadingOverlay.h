// Lies over a scene that waits for the server.
#pragma once

#include "ui/game/GameSprite.h"

class LoadingOverlay : public GameSprite {
public:
    // It enters the container each time it is shown, on top of everything else. Without one it stays where it is put.
    explicit LoadingOverlay(Sprite* container = nullptr);

    void show();
    void hide();

private:
    const Weak<Sprite> _container;
    Clip& loadingTween = part<Clip>("loadingTween");
};
