// A turning ring in the place of art that is still to come. Its owner lets it run, and takes it away when the art is
// there. Presses go through it.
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
