/*
 * Moves objects to whole-number targets in straight, even steps. startMovement() puts a Movement
 * with one Axis for each coordinate into the shared `movements` list, and the single Stepper
 * advances them on FRAME_UPDATE. Each movement is tied to an owner: once that tie no longer holds,
 * it is dropped without its callback. The Stepper stops listening when the list is empty.
 */
#include "ui/display/Tween.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "model/utility/DelayFunction.h"
#include "runtime/display/Stage.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace {

// The movement of one coordinate.
struct Axis {
    double position;
    double velocity;  // for each frame; 0 once it has arrived
    int target;

    Axis(double from, int to, double frames) : position(from), velocity(perFrame((to - from) / frames)), target(to) {
        // No distance to go: the axis counts as arrived from the start.
        if (velocity == 0)
            position = target;
    }

    // Whole hundredths, away from zero, so that no movement takes longer than planned.
    static double perFrame(double velocity) {
        // 100 pixels in 30 frames are 3.333 a frame, rounded up to 3.34, so the 30th step passes
        // the target and is set back onto it.
        double hundredths = velocity * 100;
        // Keeps rounding noise from costing a whole hundredth: 1.1 * 100 comes out slightly above
        // 110 and would otherwise become 1.11.
        if (std::abs(hundredths - std::round(hundredths)) < 1e-6)
            return std::round(hundredths) / 100;
        return (hundredths > 0 ? std::ceil(hundredths) : std::floor(hundredths)) / 100;
    }

    void step(double frames) {
        // Sums of hundredths may end a hair short, and would take a frame more.
        constexpr double HAIR = 1e-6;
        position += velocity * frames;
        if ((velocity > 0 && position > target - HAIR) || (velocity < 0 && position < target + HAIR)) {
            position = target;
            velocity = 0;
        }
    }
};

struct Movement : Object {
    Movement(DisplayObject* object, Axis x, Axis y, const Tie& owner, std::function<void()> complete)
        : object(object),
          x(x),
          y(y),
          owner(owner),
          complete(std::move(complete)) {}

    // A strong reference, so the object lives at least as long as its movement.
    Ref<DisplayObject> object;
    Axis x, y;
    Tie owner;
    std::function<void()> complete;
    bool ended = false;

    bool arrived() const { return x.velocity == 0 && y.velocity == 0; }
};

// Never destroyed: at the program's end, what the movements hold could no longer be released in good order.
std::vector<Ref<Movement>>& movements = *new std::vector<Ref<Movement>>;

Movement* movementOf(DisplayObject* object) {
    auto found = std::ranges::find(movements, object, &Movement::object);
    return found == movements.end() ? nullptr : found->get();
}

void end(Movement& movement) {
    // The flag tells a running onFrame(), which works on a copy of the list, that this movement is
    // over.
    movement.ended = true;
    std::erase(movements, &movement);
}

struct Stepper : Object {
    void onFrame(const GameEvent& event);
};

Stepper& stepper() {
    static Stepper& stepper = *make<Stepper>().detach();
    return stepper;
}

void step(Movement& movement, double frames) {
    movement.x.step(frames);
    movement.y.step(frames);
    movement.object->setX(movement.x.position);
    movement.object->setY(movement.y.position);
}

void Stepper::onFrame(const GameEvent& event) {
    // A copy, because listeners may start and stop movements.
    std::vector<Ref<Movement>> moved = movements;
    // All movements are stepped before the first callback runs, so callbacks see every object at
    // its place for this frame.
    for (const Ref<Movement>& movement : moved)
        if (!movement->owner.holds())
            end(*movement);
        else if (!movement->ended)
            step(*movement, event.timeDelta);
    for (const Ref<Movement>& movement : moved) {
        // Checked again because a callback earlier in this loop may have stopped this movement.
        if (movement->ended || !movement->arrived())
            continue;
        // Taken off the list before the callback, which may start a new movement of the same
        // object.
        end(*movement);
        // Holds the owner for the length of the callback, even if the callback lets go of it.
        if (Ref<Object> owner = movement->owner.owner(); owner && movement->complete)
            movement->complete();
    }
    // Comes after the callbacks, since they may have added movements.
    if (movements.empty())
        Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &Stepper::onFrame);
}

}  // namespace

void Tween::startMovement(DisplayObject* object, int x, int y, double duration, double delay, Object* owner,
                          std::function<void()> onComplete) {
    // An object already at its target starts nothing, and onComplete is not called.
    if (!object || (object->x() == x && object->y() == y))
        return;
    if (!owner)
        owner = object;
    if (delay > 0) {
        // The call is repeated with no delay, so the way is measured from where the object is
        // then. Until that moment an earlier movement goes on.
        DelayFunction::delay(delay, owner, [=, held = Ref<DisplayObject>(object)] {
            startMovement(held.get(), x, y, duration, 0, owner, onComplete);
        });
        return;
    }
    // An object has one movement at a time. The replaced one ends without its onComplete.
    stopMovement(object);
    // Half a second at 30 frames a second is 15 frames. The minimum of 1 prevents a division by
    // zero in Axis.
    double frames = std::max(1.0, roundHalfUp(duration * Screen::STAGE().frameRate()));
    movements.push_back(make<Movement>(object, Axis(object->x(), x, frames), Axis(object->y(), y, frames), Tie(owner),
                                       std::move(onComplete)));
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, &stepper(), &Stepper::onFrame);
}

void Tween::stopMovement(DisplayObject* object) {
    if (Movement* movement = movementOf(object))
        end(*movement);
}

bool Tween::objectIsMoving(DisplayObject* object) {
    return movementOf(object) != nullptr;
}

void Tween::clear() {
    // Drops the movements where they are, without calling their callbacks.
    movements.clear();
}
