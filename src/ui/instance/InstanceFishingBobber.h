// The float that a fishing player has cast, and the line between it and his rod. It belongs to the figure, in whose
// coordinates it flies and lies.
#pragma once

#include "runtime/display/Shape.h"
#include "ui/grid/GridFigure.h"

class InstancePlayer;

class InstanceFishingBobber : public GridFigure {
public:
    // How much the line hangs through: wholly, or not at all.
    static constexpr double SLOPE_TARGET_MIN = 0.5, SLOPE_TARGET_MAX = 1;
    static constexpr double SLOPE_TIGHT_SPEED = 4;

    // It flies there from the rod, or has landed already.
    InstanceFishingBobber(InstancePlayer& player, Point landing, bool flies);

    // Lets the line go slack or taut, slowly or at once.
    void setSlopeTarget(double slope, double speed, bool tween);
    // Shakes, under an exclamation mark.
    void showBite();

private:
    void created() override;
    void onFrame();
    void fly();
    void drawLine();

    // The figure holds its bobber.
    InstancePlayer& _player;
    const Point _start, _landing;
    // The share of the flight in a frame, and of what is behind it.
    const double _speed;
    double _flown;
    double _slope = 1, _slopeTarget = 1, _slopeSpeed = 1;
    const Ref<Shape> _line;
};
