// The fish of the catching game, which darts along a track. It sends Event::COMPLETE when its final run is over.
#pragma once

#include "ui/game/GameSprite.h"

class FishingItemRef;

class InstanceFishingCatchingFish : public GameSprite {
public:
    InstanceFishingCatchingFish(const Ref<FishingItemRef>& itemRef, double trackLength);
    ~InstanceFishingCatchingFish() override;

    // Makes one move after another.
    void startMovement();
    // Begins the final run, in which the moves grow shorter.
    void startCapture();
    void stopMovement();

private:
    const Ref<FishingItemRef> _itemRef;
    const double _trackLength;
    // The factor of the next move's length; std::nullopt before the final run.
    std::optional<double> _captureMult;
};
