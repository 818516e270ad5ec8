// A number that the player chooses with a knob on a track, by dragging it or by pressing where it should be. Each
// movement is told by Event::CHANGE.
#pragma once

#include "runtime/input/MouseEvent.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSprite.h"

class Slider : public GameSprite {
public:
    // The first bound lies at the left end; it may be the higher one.
    Slider(const std::string& name, double lowVal, double highVal, double startVal);

    // In hundredths.
    double currentValue() const;
    void disable(bool changeMouse = true) override;

private:
    void placeHandle(double position);
    void onHandleDown(const MouseEvent& event);
    void onMove(const MouseEvent& event);
    void onRelease();
    void onClick(const MouseEvent& event);

    const double _lowVal, _highVal;
    // Of the way along the track.
    double _percent = 0;
    // How far from its middle the knob is held.
    double _grabbed = 0;

    DisplayObject& track = part<DisplayObject>("track");
    DisplayObject& fill = part<DisplayObject>("fill");
    DisplayObject& slider = part<DisplayObject>("slider");
    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& valueTxt = part<TextField>("valueTxt");
};
