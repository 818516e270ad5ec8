// A spinner in place of art that is loading. Its owner starts it and removes it. It takes no presses.
#pragma once

#include "runtime/display/Clip.h"

class LoadingTile : public Sprite {
public:
    LoadingTile() : Sprite("utility/LoadingTile") {
        setMouseEnabled(false);
        setMouseChildren(false);
    }

    void play() { loadingIcon.gotoAndPlay(1); }
    void stop() { loadingIcon.gotoAndStop(1); }

private:
    Clip& loadingIcon = part<Clip>("loadingIcon");
};
