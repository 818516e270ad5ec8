// Lets the player drag one of several siblings onto another to swap them. While the pointer is over the other one's
// place, that one stands on the dragged one's, as a preview.
//
//   _drag = make<DragSwap>(DragSwap::Options{.threshold = 5, .swapped = [this](auto& a, auto& b) { swap(a, b); }});
//   _drag->add(*tile, tile->frame);
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "runtime/display/DisplayObject.h"

class MouseEvent;

class DragSwap : public Object {
public:
    struct Options {
        // A press becomes a drag when the pointer has moved more whole pixels than this along either axis.
        int threshold = 10;
        // Whether the item's origin jumps under the pointer. Otherwise it keeps the offset at which it was grabbed.
        bool centered = true;
        // Both items are back on their own places when this is called; the owner swaps the places or the contents.
        std::function<void(DisplayObject& dragged, DisplayObject& target)> swapped = {};
        // A press and a release without a drag.
        std::function<void(DisplayObject& item)> clicked = {};
        // Whether an item can be dragged and dropped now; all can by default. The others are still targets and can be
        // clicked.
        std::function<bool(DisplayObject& item)> movable = {};
        // Called when a drag begins and when it ends.
        std::function<void(DisplayObject& item, bool dragging)> dragging = {};
    };

    explicit DragSwap(Options options) : _options(std::move(options)) {}

    // `handle` is the part of `item` that takes the press and the drop; it may be the item itself.
    void add(DisplayObject& item, DisplayObject& handle);
    // Ends a drag without a swap and puts the items back.
    void cancel();
    // Cancels, and forgets all items.
    void clear();

private:
    struct Item {
        Weak<DisplayObject> object, handle;
    };
    // An item that may be away from its place.
    struct Moved {
        Ref<DisplayObject> object;
        Point home;

        void putBack() const { object->setPosition(home.x, home.y); }
    };

    bool movable(DisplayObject& item) const { return !_options.movable || _options.movable(item); }
    void onPress(DisplayObject& item, Point stagePoint);
    void onMove(const MouseEvent& event);
    void onRelease(const MouseEvent& event);
    void checkTarget(Point pointer);
    Point pointerOf(Point stagePoint) const;

    const Options _options;
    std::vector<Item> _items;
    std::optional<Moved> _pressed, _target;
    // Both in the coordinates of the items' parent.
    Point _pressPoint;
    Rectangle _targetArea;
    bool _dragging = false;
};
