// The second screen of a fishing turn: a bar swings between the shortest and the longest cast until the player stops
// it.
#pragma once

#include "ui/fishing/InstanceFishingScreen.h"

class GameEvent;

class InstanceFishingCastingScreen : public InstanceFishingScreen {
public:
    InstanceFishingCastingScreen(InstanceFishingInterface& controller, int distanceMax);

    void update() override;

private:
    void act() override;
    void onFrame(const GameEvent& event);
    // How far along the bar the distance is, from 0 to 1.
    double share() const;
    int distance() const;

    const int _distanceMin, _distanceMax;
    double _distance;
    bool _increase = true;
};
