// The guide: it lifts one control out of its screen, dims the rest and says something beside it, until the next press.
// A screen decides when one of its steps is due, and shows it with one call:
//
//   if (Tutorial::showStep(Tutorial::ZONE_NODE_ENTER, {.object = &enterBtn, .arrow = Tutorial::DOWN, .tween = true}))
//       return true;
#pragma once

#include <functional>
#include <optional>

#include "model/tutorial/TutorialState.h"
#include "runtime/input/MouseEvent.h"
#include "ui/game/TextBubble.h"

struct TutorialOptions {
    // The control to lift, which must be on the stage. Without one there is only the bubble, and presses pass through.
    DisplayObject* object = nullptr;

    // The side of the bubble that has the arrow: with DOWN the bubble stands above its target.
    TextBubble::ArrowPosition arrow = TextBubble::ARROW_POSITION_NONE;
    // What the arrow points at in place of the object, measured from the middle of the screen. A point does not glow.
    std::optional<Point> point = {};
    // How far the arrow stands from the middle of its side.
    double offset = 0;
    // Whether the arrow's tip has a ripple, whether the bubble has a "Got it" button, and whether the object pulses.
    bool indicator = false, button = false, glow = true;
    double width = 250;
    // Moves the bubble while the arrow's tip stays.
    Point position = {};

    // Whether the backdrop fades in, and whether there is one.
    bool tween = false, shadow = true;
    // Whose `mouse` event ends the spotlight, before its own listeners run. Null for the stage: then any press ends it,
    // after the listeners of what was pressed.
    DisplayObject* trigger = nullptr;
    EventType<MouseEvent> mouse = MouseEvent::CLICK;
    // What gets `event` when the ending press was on the backdrop or the bubble. Null for the object.
    DisplayObject* dispatcher = nullptr;
    EventType<MouseEvent> event = MouseEvent::CLICK;
    // Runs after the ending press, but not after clear(). It ends with `owner`, or else with the object.
    Object* owner = nullptr;
    std::function<void()> func = {};

    // Whether showStep() sends the flags at once. Otherwise they go with the next checkTutorialChanges().
    bool save = true;
};

class Tutorial : public TutorialSteps {
public:
    static constexpr auto LEFT = TextBubble::ARROW_POSITION_LEFT, RIGHT = TextBubble::ARROW_POSITION_RIGHT,
                          UP = TextBubble::ARROW_POSITION_UP, DOWN = TextBubble::ARROW_POSITION_DOWN;

    // Marks a step, shows it and saves. Returns false and does nothing if the step is done, a spotlight is up, or the
    // object is not on the stage.
    static bool showStep(int step, const TutorialOptions& options);
    // Whether the character has been shown a step. After a logout all steps count as done.
    static bool getState(int step);
    // Marks a step without showing or saving it.
    static void setState(int step);

    // Shows an HTML text in place of the spotlight that is up.
    static void show(const std::string& text, const TutorialOptions& options);
    // Ends the spotlight without calling its `func`. It also ends this way when the object's screen leaves the stage.
    static void clear();
    static bool hasPopup();
    // An object's origin as a `point` of the options.
    static Point pointOf(const DisplayObject& object, Point shift = {});
};
