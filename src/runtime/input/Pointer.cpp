/*
 * Turns the host's reports into events by asking the stage what lies at the point and dispatching
 * to that object, or else to the stage itself. A press records its target, and a release on the
 * same one makes a click, whose object, name and area then decide whether a quick second press is
 * dropped. OVER and OUT come only from updateHover(), which tests the last recorded position anew
 * and so also notices objects that have moved.
 */
#include "runtime/input/Pointer.h"

#include <algorithm>

#include "runtime/display/Button.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "runtime/time/RunClock.h"

namespace {

// Innermost first, up to the root, and empty for null. The references keep the objects alive while
// listeners run.
std::vector<Ref<DisplayObject>> withAncestors(DisplayObject* object) {
    std::vector<Ref<DisplayObject>> objects;
    for (; object; object = object->parent())
        objects.emplace_back(object);
    return objects;
}

bool contains(const std::vector<Ref<DisplayObject>>& objects, const Ref<DisplayObject>& object) {
    return std::find(objects.begin(), objects.end(), object) != objects.end();
}

// The first to hear a click on the object: itself or what it stands in.
DisplayObject* hearerOf(DisplayObject* object) {
    while (object->parent() && !object->hasEventListener(MouseEvent::CLICK))
        object = object->parent();
    return object;
}

}  // namespace

Pointer::Pointer(Stage* stage) : _stage(stage) {}

DisplayObject* Pointer::target(Point point) const {
    DisplayObject* target = _stage->targetAt(point);
    return target ? target : _stage;
}

DisplayObject* Pointer::come(Point point) {
    _position = point;
    _present = true;
    return target(point);
}

void Pointer::move(Point point) {
    come(point)->dispatchEvent(MouseEvent(MouseEvent::MOVE, point));
}

void Pointer::press(Point point, bool control) {
    DisplayObject* target = come(point);
    // A dropped press sets neither _pressed nor _down, so after an ordinary release the one that
    // follows sends UP but no CLICK.
    if (pressesAgain(point) && !isMeantAgain(target))
        return;
    _pressed = target;
    _down = true;
    updateButton(target);
    target->dispatchEvent(MouseEvent(MouseEvent::DOWN, point, control));
}

void Pointer::release(Point point, bool control) {
    Ref<DisplayObject> target(come(point));
    // Decided before the listeners run: they may change what lies under the pointer.
    bool clicked = _down && target == _pressed.get();
    _down = false;
    _pressed = {};
    updateButton(target.get());
    target->dispatchEvent(MouseEvent(MouseEvent::UP, point, control));
    if (!clicked)
        return;
    DisplayObject* hearer = hearerOf(target.get());
    // A finger that means the same spot strays no further.
    const double stray = _stage->stageHeight() / 16.0;
    // On a stage 480 high, stray is 30 and the spot a square of 60 around the point, which is then
    // cut to the hearer's bounds.
    const Rectangle spot{point.x - stray, point.y - stray, 2 * stray, 2 * stray};
    // Taken before CLICK goes out, because a listener may remove or destroy the hearer; afterwards
    // only its address is compared.
    const Click click{hearer, hearer->name(), hearer->boundsIn(*_stage).intersection(spot), RunClock::now()};
    target->dispatchEvent(MouseEvent(MouseEvent::CLICK, point, control));
    // A press on nothing begins no double press.
    if (hearer != _stage)
        _click = click;
}

bool Pointer::pressesAgain(Point point) const {
    // After a click at 1000, a press at 1399 still belongs to it and one at 1400 does not.
    return _click.area.contains(point) && RunClock::now() < _click.time + DOUBLE_PRESS;
}

// Rows move up when one is done with, and then the same button of the next row is meant.
bool Pointer::isMeantAgain(DisplayObject* target) const {
    return contains(withAncestors(target), _click.object.get()) ||
           (!_click.name.empty() && hearerOf(target)->name() == _click.name);
}

void Pointer::rightClick(Point point) {
    come(point)->dispatchEvent(MouseEvent(MouseEvent::RIGHT_CLICK, point));
}

void Pointer::wheel(Point point, int notches, bool control) {
    come(point)->dispatchEvent(MouseEvent(MouseEvent::WHEEL, point, control, 3 * notches));
}

void Pointer::updateHover() {
    DisplayObject* target = _present ? this->target(_position) : nullptr;
    updateButton(target);
    std::vector<Ref<DisplayObject>> hovered = withAncestors(target);
    // The new list is stored before the events go out. Going from one child of a panel to another
    // sends OUT to the first and OVER to the second; the panel is in both lists and gets neither.
    std::vector<Ref<DisplayObject>> before = std::exchange(_hovered, hovered);
    for (const Ref<DisplayObject>& object : before)
        if (!contains(hovered, object))
            object->dispatchEvent(MouseEvent(MouseEvent::OUT, _position));
    // Backwards, so that a container hears OVER before what lies in it.
    for (auto object = hovered.rbegin(); object != hovered.rend(); ++object)
        if (!contains(before, *object))
            (*object)->dispatchEvent(MouseEvent(MouseEvent::OVER, _position));
}

bool Pointer::handCursor() const {
    return std::any_of(_hovered.begin(), _hovered.end(),
                       [](const Ref<DisplayObject>& object) { return object->handCursor(); });
}

void Pointer::updateButton(DisplayObject* target) {
    Button* button = dynamic_cast<Button*>(target);
    if (Button* former = _button.get(); former && former != button)
        former->setState(Button::UP);
    _button = button;
    // Reads _down and _pressed, so callers set them first. While the pointer is held, only the
    // button that was pressed shows DOWN; sliding on to another leaves that one UP.
    if (button)
        button->setState(!_down ? Button::OVER : _pressed.get() == button ? Button::DOWN : Button::UP);
}
