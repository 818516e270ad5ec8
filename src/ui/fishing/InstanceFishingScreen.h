// What the three screens of a fishing turn share: one main button, which the forward key presses too, and one hint.
// Their origin is the middle of the screen's lower edge.
#pragma once

#include "ui/game/GameSprite.h"

class InstanceFishingInterface;

class InstanceFishingScreen : public GameSprite {
public:
    // Also ends the screen's timers and listeners.
    void remove() override;

protected:
    struct Options {
        const char *layout, *button;
        int tutorialStep;
        // How far above the button the hint stands.
        double hintRise;
        // Where timing counts, the button acts as it goes down.
        EventType<MouseEvent> press = MouseEvent::DOWN;
    };
    InstanceFishingScreen(InstanceFishingInterface& controller, const Options& options);

    // What the button does while it is enabled.
    virtual void act() = 0;
    void setReady(bool ready);

    // Owns this screen.
    InstanceFishingInterface& controller;

private:
    void onButton();
    void tryAct();
    void checkTutorial();

    const Options _options;
    DisplayObject& _button;
    bool _ready = true;
};
