// An overlay for a scene that waits for the server.
#pragma once

#include "ui/game/GameSprite.h"

class LoadingOverlay : public GameSprite {
public:
    // Each time it is shown, it is added on top of `container`. If that is null, the caller adds it.
    explicit LoadingOverlay(Sprite* container = nullptr);

    void show();
    void hide();

private:
    const Weak<Sprite> _container;
    Clip& loadingTween = part<Clip>("loadingTween");
};
