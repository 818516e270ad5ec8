// A slider, set by dragging its knob or pressing its track. Sends Event::CHANGE on each movement.
#pragma once

#include "runtime/input/MouseEvent.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSprite.h"

class Slider : public GameSprite {
public:
    // `lowVal` is at the left end, and may be greater than `highVal`.
    Slider(const std::string& name, double lowVal, double highVal, double startVal);

    // Rounded to hundredths.
    double currentValue() const;
    void disable(bool changeMouse = true) override;

private:
    void placeHandle(double position);
    void onHandleDown(const MouseEvent& event);
    void onMove(const MouseEvent& event);
    void onRelease();
    void onClick(const MouseEvent& event);

    const double _lowVal, _highVal;
    // The knob's position along the track.
    double _percent = 0;
    // The pointer's offset from the knob's centre during a drag.
    double _grabbed = 0;

    DisplayObject& track = part<DisplayObject>("track");
    DisplayObject& fill = part<DisplayObject>("fill");
    DisplayObject& slider = part<DisplayObject>("slider");
    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& valueTxt = part<TextField>("valueTxt");
};
