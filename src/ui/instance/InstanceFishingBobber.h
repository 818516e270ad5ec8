// The bobber of a fishing player and the line to the rod. It is a child of the figure and uses its coordinates.
#pragma once

#include "runtime/display/Shape.h"
#include "ui/grid/GridFigure.h"

class InstancePlayer;

class InstanceFishingBobber : public GridFigure {
public:
    // The sag of the line: slack or taut.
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

    // The figure, which owns the bobber.
    InstancePlayer& _player;
    const Point _start, _landing;
    // The flight's progress per frame, and its progress so far.
    const double _speed;
    double _flown;
    double _slope = 1, _slopeTarget = 1, _slopeSpeed = 1;
    const Ref<Shape> _line;
};
