// A container. It owns its children, and apart from them the named parts of its layout, shown or not.
#pragma once

#include <span>
#include <vector>

#include "runtime/display/DisplayObject.h"

class Sprite : public DisplayObject {
public:
    Sprite();
    // Built from assets/layout/NAME.xml. The parts exist when a subclass binds them.
    explicit Sprite(const std::string& layout);
    ~Sprite() override;

    int childCount() const { return int(_children.size()); }
    DisplayObject* childAt(int index) const;
    // -1 if it is not a child.
    virtual int childIndex(const DisplayObject* child) const;
    // A copy, safe to walk while children come and go.
    std::vector<Ref<DisplayObject>> children() const { return _children; }
    std::span<const Ref<DisplayObject>> childrenNow() const { return _children; }

    // Adding removes the child from its former parent. A move within the same parent sends no events; a move to another
    // sends "removed from the stage", then "added". The index is clamped. An object is never added to itself or to a
    // descendant.
    virtual void addChild(DisplayObject* child);
    virtual void addChildAt(DisplayObject* child, int index);
    template <class T>
    T* addChild(const Ref<T>& child) {
        addChild(child.get());
        return child.get();
    }
    virtual void removeChild(DisplayObject* child);
    void removeAllChildren();

    // The first direct child of that name.
    DisplayObject* childNamed(const std::string& name) const;

    // Returns a required part of the layout. If it is missing, the program ends with an error message.
    template <class T>
    T& part(const std::string& name) const;
    // Returns an optional part; null if it is missing or of another class.
    template <class T>
    T* findPart(const std::string& name) const;

    // Whether the children take pointer input. If not, this object is hit in their place.
    bool mouseChildren() const { return _mouseChildren; }
    virtual void setMouseChildren(bool enabled) { _mouseChildren = enabled; }

    // Clips the children, and their pointer input, to a rectangle in own coordinates.
    const std::optional<Rectangle>& mask() const { return _mask; }
    void setMask(const std::optional<Rectangle>& mask) { _mask = mask; }

    void setBox(const std::optional<Rectangle>& box) { _box = box; }

    Rectangle bounds() const override;
    Rectangle box() const override { return _box ? *_box : bounds(); }
    void draw(Painter& painter) const override;
    bool hits(Point) const override { return false; }
    DisplayObject* targetAt(Point point) override;

    // Keeps an object as a named part, as the layout does.
    void addPart(const Ref<DisplayObject>& part);

protected:
    void forgetParts() { _parts.clear(); }
    // Sets the layout name that missingPart() reports.
    void setLayout(const std::string& name) { _layout = name; }
    [[noreturn]] void missingPart(const std::string& name) const;

    // Takes the children off the stage without removing them, or puts them back, so that hidden content stops
    // animating.
    void setChildrenOffStage(bool off);

    // Sets or clears this as the parent of an object that is not in the list of children.
    void adopt(DisplayObject& object) { object._parent = this; }
    void abandon(DisplayObject& object) { object._parent = nullptr; }
    static void announce(DisplayObject& object) { object.announceStage(); }
    void announceBelow() override;

private:
    friend class DisplayObject;

    std::vector<Ref<DisplayObject>> _children;
    std::vector<Ref<DisplayObject>> _parts;
    std::string _layout;
    std::optional<Rectangle> _mask, _box;
    bool _mouseChildren = true, _childrenOffStage = false;
};

template <class T>
T* Sprite::findPart(const std::string& name) const {
    for (const Ref<DisplayObject>& part : _parts)
        if (part->name() == name)
            if (T* found = dynamic_cast<T*>(part.get()))
                return found;
    return nullptr;
}

template <class T>
T& Sprite::part(const std::string& name) const {
    if (T* found = findPart<T>(name))
        return *found;
    missingPart(name);
}

template <class T>
T* DisplayObject::ancestor() const {
    for (DisplayObject* object = _parent; object; object = object->_parent)
        if (T* found = dynamic_cast<T*>(object))
            return found;
    return nullptr;
}
