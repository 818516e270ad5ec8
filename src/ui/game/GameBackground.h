// The start screen: a road at dusk, on which familiars walk by. They are the ones saved at the last login, so the road
// is empty on a new device.
#pragma once

#include <vector>

#include "runtime/display/Bitmap.h"
#include "ui/game/GameSprite.h"

class ClipAsset;

class GameBackground : public GameSprite {
public:
    // The backdrop opacity of windows that open before the login, low enough for this screen to stay visible.
    static constexpr double BG_ALPHA = 0.4;

    GameBackground();

private:
    void created() override;
    // Scales to the height of the screen and centres the road.
    void fitScreen();

    // Spawns the next familiar, or tries again later.
    void check();
    void checkAfter(double seconds);
    void startWalk();
    // To the end of the way on the present screen.
    void walkOn(ClipAsset* familiar);
    void endWalk(ClipAsset* familiar);
    // Sorts the walkers so that lower ones are in front.
    void restack();

    // The walking familiars, and the one whose art is loading.
    std::vector<Ref<ClipAsset>> _assets;
    Ref<ClipAsset> _next;

    Bitmap& road = part<Bitmap>("road");
};
