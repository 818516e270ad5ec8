/*
 * Follows one press at a time. A press on a handle stores the item with its home and listens on
 * the stage; moves beyond the threshold make it a drag, and checkTarget then previews the swap
 * with the item under the pointer. Release, removal from the stage and a new press all end in
 * cancel, which drops the stage listeners and puts both items back. The owner hears of a swap or a
 * click after that.
 */
#include "ui/utility/DragSwap.h"

#include <cmath>

#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/Screen.h"

void DragSwap::add(DisplayObject& item, DisplayObject& handle) {
    // Items are held weakly, so entries whose object or handle is gone are cleared out before the
    // list grows.
    std::erase_if(_items, [](const Item& each) { return !each.object || !each.handle; });
    _items.push_back({&item, &handle});
    handle.on(MouseEvent::DOWN, this, [this, &item](const MouseEvent& event) { onPress(item, event.stagePoint); });
}

void DragSwap::onPress(DisplayObject& item, Point stagePoint) {
    cancel();
    if (!item.stage())
        return;
    _pressed = {&item, {item.x(), item.y()}};
    _pressPoint = pointerOf(stagePoint);
    // Moves are measured in the coordinates of the item's parent, so the press has to end when the
    // item leaves the stage.
    item.addEventListener(Event::REMOVED_FROM_STAGE, this, &DragSwap::cancel);
    Screen::STAGE().addEventListener(MouseEvent::MOVE, this, &DragSwap::onMove);
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &DragSwap::onRelease);
}

Point DragSwap::pointerOf(Point stagePoint) const {
    return _pressed->object->parent()->globalToLocal(stagePoint);
}

void DragSwap::onMove(const MouseEvent& event) {
    DisplayObject& item = *_pressed->object;
    const Point pointer = pointerOf(event.stagePoint);
    const Point moved{pointer.x - _pressPoint.x, pointer.y - _pressPoint.y};
    if (!_dragging) {
        // The fraction is cut off before comparing: with a threshold of 10 a move of 10.9 is still
        // a press, and 11 starts the drag.
        const bool far = int(std::max(std::abs(moved.x), std::abs(moved.y))) > _options.threshold;
        if (!far || !movable(item))
            return;
        _dragging = true;
        item.parent()->addChild(&item);
        if (_options.dragging)
            _options.dragging(item, true);
    }
    if (_options.centered)
        item.setPosition(pointer.x, pointer.y);
    else
        item.setPosition(_pressed->home.x + moved.x, _pressed->home.y + moved.y);
    checkTarget(pointer);
}

void DragSwap::checkTarget(Point pointer) {
    if (_target && _targetArea.contains(pointer))
        return;
    if (_target)
        std::exchange(_target, {})->putBack();
    const Sprite& parent = *_pressed->object->parent();
    int topmost = -1;
    for (const auto& [object, handle] : _items) {
        if (!object || !handle || object.get() == _pressed->object)
            continue;
        const int depth = parent.childIndex(object.get());
        // Where several handles lie under the pointer, the sibling with the highest child index
        // wins.
        if (depth > topmost && handle->boundsIn(parent).contains(pointer)) {
            topmost = depth;
            _target = {object.get(), {object->x(), object->y()}};
            // Taken while the target still stands on its own place. The preview then lasts until
            // the pointer leaves that place, although the target itself has moved away.
            _targetArea = handle->boundsIn(parent);
        }
    }
    if (_target)
        _target->object->setPosition(_pressed->home.x, _pressed->home.y);
}

void DragSwap::onRelease(const MouseEvent& event) {
    const bool dragged = _dragging;
    // The release may come at a point that no move has reported, so the target is looked up once
    // more.
    if (dragged)
        checkTarget(pointerOf(event.stagePoint));
    // Copied first, because cancel() empties both _pressed and _target.
    const Ref<DisplayObject> item = _pressed->object, target = _target ? _target->object : nullptr;
    cancel();
    // What was dragged may have gone meanwhile.
    if (target && _options.swapped && movable(*item))
        _options.swapped(*item, *target);
    else if (!dragged && _options.clicked)
        _options.clicked(*item);
}

void DragSwap::cancel() {
    // Emptying _pressed at the start makes a nested call return at once, such as one from the
    // `dragging` callback below.
    const std::optional<Moved> pressed = std::exchange(_pressed, {});
    if (!pressed)
        return;
    pressed->object->off(Event::REMOVED_FROM_STAGE, this);
    Screen::STAGE().off(MouseEvent::MOVE, this);
    Screen::STAGE().off(MouseEvent::UP, this);
    if (_target)
        std::exchange(_target, {})->putBack();
    if (!std::exchange(_dragging, false))
        return;
    pressed->putBack();
    if (_options.dragging)
        _options.dragging(*pressed->object, false);
}

void DragSwap::clear() {
    cancel();
    cancelCallbacks(this);
    _items.clear();
}
