// The catching game: the player has to press while the fish is over the bar. The zone that he hits goes to the server,
// which decides the catch.
#pragma once

#include "model/game/GameModifier.h"
#include "ui/fishing/InstanceFishingScreen.h"

class FishingItemRef;
class GameEvent;
class InstanceFishingCatchingBar;
class InstanceFishingCatchingFish;
class TimeBar;

class InstanceFishingCatchingScreen : public InstanceFishingScreen {
public:
    // The row must have a bar. The modifiers are those of the gear.
    InstanceFishingCatchingScreen(InstanceFishingInterface& controller, const Ref<FishingItemRef>& itemRef,
                                  const GameModifiers& modifiers);

    // Shows the chance of the zone under the fish.
    void update() override;
    void remove() override;

private:
    void created() override;
    void act() override;
    void onFrame(const GameEvent& event);
    // The distance of the fish from the bar's middle.
    int offset() const;
    void stop();
    void doCatchSend(int chanceID);

    Sprite& track = part<Sprite>("track");
    InstanceFishingCatchingBar& bar;
    InstanceFishingCatchingFish& fish;
    TimeBar& timer;
    // The id of the zone under the fish; -1 for none.
    int _chanceID = -1;
    // From a hit on, the bar follows the fish at this offset.
    std::optional<int> _locked;
};
