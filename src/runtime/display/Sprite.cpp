/*
 * Holds children in a list whose order is the drawing order, last on top. The list owns them by
 * reference, while each child points back with a plain pointer, so adding, removing and
 * destruction must keep both sides in step. Stage events go out only after both agree, because
 * listeners may change the tree again. Drawing walks the list forward, and the search for a press
 * target walks it backward.
 */
#include "runtime/display/Sprite.h"

#include <algorithm>
#include <functional>
#include <utility>

#include "runtime/platform/Log.h"
#include "runtime/render/Painter.h"

Sprite::Sprite() = default;

Sprite::~Sprite() {
    // Children that somebody else still holds live on, and their plain pointer would otherwise
    // lead to a destroyed parent.
    for (const Ref<DisplayObject>& child : _children)
        child->_parent = nullptr;
}

DisplayObject* Sprite::childAt(int index) const {
    return index >= 0 && index < childCount() ? _children[index].get() : nullptr;
}

int Sprite::childIndex(const DisplayObject* child) const {
    auto place = std::find(_children.begin(), _children.end(), child);
    return place == _children.end() ? -1 : int(place - _children.begin());
}

void Sprite::addChild(DisplayObject* child) {
    // For a child already in this sprite the index is one too high once it has been taken out; the
    // clamp in addChildAt() makes that the end.
    addChildAt(child, childCount());
}

void Sprite::addChildAt(DisplayObject* child, int index) {
    // Refuses the sprite itself and its ancestors, which would close the tree into a ring and make
    // walks up the parents endless.
    for (DisplayObject* object = this; object; object = object->_parent)
        if (object == child)
            return;
    if (!child)
        return;
    // Keeps the child alive while it is in no list, as its old parent may have had the last
    // reference.
    Ref<DisplayObject> held(child);
    // A child that is already here is only moved, without a removal being announced.
    if (child->_parent != this)
        child->removeFromParent();
    // A listener of the removal may have added the child elsewhere.
    if (child->_parent)
        std::erase(child->_parent->_children, held);
    child->_parent = this;
    // The index counts without the child itself: moving A in A, B, C to 2 gives B, C, A. Values
    // outside the list go to the nearest end.
    _children.insert(_children.begin() + std::clamp(index, 0, childCount()), held);
    child->announceStage();
}

void Sprite::removeChild(DisplayObject* child) {
    Ref<DisplayObject> held(child);
    if (std::erase(_children, held) == 0)
        return;
    child->_parent = nullptr;
    child->announceStage();
}

void Sprite::removeAllChildren() {
    for (const Ref<DisplayObject>& child : children())
        removeChild(child.get());
}

DisplayObject* Sprite::childNamed(const std::string& name) const {
    for (const Ref<DisplayObject>& child : _children)
        if (child->name() == name)
            return child.get();
    return nullptr;
}

void Sprite::addPart(const Ref<DisplayObject>& part) {
    _parts.push_back(part);
}

void Sprite::missingPart(const std::string& name) const {
    giveUp("the layout " + _layout + " has no fitting part \"" + name + "\"");
}

void Sprite::setChildrenOffStage(bool off) {
    // Only a real change is announced; setting the same value again does nothing.
    if (std::exchange(_childrenOffStage, off) != off)
        announceBelow();
}

void Sprite::announceBelow() {
    // A listener may take a sibling away during the loop, so the parent is checked before each
    // announcement.
    for (const Ref<DisplayObject>& child : children())
        if (child->_parent == this)
            child->announceStage();
}

Rectangle Sprite::bounds() const {
    Rectangle all;
    for (const Ref<DisplayObject>& child : _children)
        if (child->visible())
            all = all.united(child->matrix() * child->bounds());
    return _mask ? all.intersection(*_mask) : all;
}

void Sprite::draw(Painter& painter) const {
    auto drawChildren = [&] {
        for (const Ref<DisplayObject>& child : _children)
            painter.drawObject(*child);
    };
    if (_mask)
        painter.withMask(*_mask, drawChildren);
    else
        drawChildren();
}

DisplayObject* Sprite::targetAt(Point point) {
    if (!(mouseEnabled() || _mouseChildren) || (_mask && !_mask->contains(point)))
        return nullptr;
    // Null if the sprite takes no input itself. A press that falls back to it then finds no target
    // here, and the loop goes on to the children below.
    DisplayObject* self = mouseEnabled() ? this : nullptr;
    for (auto child = _children.rbegin(); child != _children.rend(); ++child) {
        // Hidden children and those with scale 0 have no inner point and are passed over.
        std::optional<Point> inner = (*child)->visible() ? (*child)->parentToLocal(point) : std::nullopt;
        DisplayObject* target = inner ? (*child)->targetAt(*inner) : nullptr;
        // With child input off, or on a plain drawing without a listener, the press belongs to the
        // container instead of the object that was hit.
        if (target && !(_mouseChildren && target->interactive()))
            target = self;
        if (target)
            return target;
    }
    // The sprite's own drawing is asked last, after all children have let the point through.
    return hits(point) ? self : nullptr;
}
