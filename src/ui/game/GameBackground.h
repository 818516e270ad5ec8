// The start screen: a road at dusk, on which familiars walk by from time to time. They are those that the last login
// has told of, so on a device that has never played the road is empty.
#pragma once

#include <vector>

#include "runtime/display/Bitmap.h"
#include "ui/game/GameSprite.h"

class ClipAsset;

class GameBackground : public GameSprite {
public:
    // By how much windows dim it that open before the game, so that it stays visible behind them.
    static constexpr double BG_ALPHA = 0.4;

    GameBackground();

private:
    void created() override;
    // As high as the screen, with the middle of the road in the middle.
    void fitScreen();

    // Lets the next familiar come, or looks again later.
    void check();
    void checkAfter(double seconds);
    void startWalk();
    void endWalk(ClipAsset* familiar);
    // Whoever walks lower on the screen is nearer.
    void restack();

    // Those that walk, and the one whose art is awaited.
    std::vector<Ref<ClipAsset>> _assets;
    Ref<ClipAsset> _next;

    Bitmap& road = part<Bitmap>("road");
};
