/*
 * Walks the display tree to find, count, turn and remove objects. Most searches go through
 * eachBelow with a callback that filters or collects, while the search under a point starts from
 * the stage's hit list and climbs through the parents. Removal goes through removeObject, so that
 * objects with their own remove() and plain ones can be treated alike.
 */
#include "ui/display/DisplayTree.h"

#include <algorithm>

#include "runtime/display/Button.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "ui/display/Removable.h"
#include "ui/display/Screen.h"

namespace Util {

void eachBelow(const DisplayObject* object, bool deep, bool buttons, const std::function<void(DisplayObject&)>& call) {
    const Sprite* container = dynamic_cast<const Sprite*>(object);
    if (!container)
        return;
    for (const Ref<DisplayObject>& child : container->children()) {
        call(*child);
        if (deep)
            eachBelow(child.get(), deep, buttons, call);
    }
    // A button's drawings are reached through drawing(), not through the loop above. The drawings
    // themselves are not passed to the callback, only what lies in them.
    if (const Button* button = buttons ? dynamic_cast<const Button*>(container) : nullptr)
        for (Button::State state : {Button::UP, Button::OVER, Button::DOWN})
            eachBelow(&button->drawing(state), deep, buttons, call);
}

DisplayObject* getChildWithName(const DisplayObject* object, const std::string& text) {
    DisplayObject* found = nullptr;
    // The walk cannot be broken off, so the check of `found` keeps the first match. Parents come
    // first, so a matching parent wins over its descendants.
    eachBelow(object, true, false, [&](DisplayObject& child) {
        if (!found && child.name().find(text) != std::string::npos)
            found = &child;
    });
    return found;
}

std::vector<DisplayObject*> getChildrenByName(const DisplayObject* object, const std::string& name) {
    std::vector<DisplayObject*> found;
    eachBelow(object, false, false, [&](DisplayObject& child) {
        if (child.name() == name)
            found.push_back(&child);
    });
    return found;
}

void rotateChildrenByName(const DisplayObject* object, int rotation, const std::string& name) {
    for (DisplayObject* child : getChildrenByName(object, name))
        child->setRotation(rotation);
}

bool isWithin(const DisplayObject* object, const DisplayObject* ancestor) {
    // Ends at the object directly below `ancestor`, or at null once the root is passed. An object
    // is not within itself.
    while (object && object->parent() != ancestor)
        object = object->parent();
    // With a null ancestor the loop stops at the root, whose parent is null too; this test turns
    // that into false.
    return object && ancestor;
}

std::vector<DisplayObject*> getObjectsUnderPoint(Point point, const std::function<bool(DisplayObject&)>& wanted,
                                                 int max, const std::vector<DisplayObject*>& exclude) {
    // Excluded objects count as already seen. They are skipped, but the climb goes on to their
    // parents.
    std::vector<DisplayObject*> found, seen = exclude;
    std::vector<Ref<DisplayObject>> hit = Screen::STAGE().objectsUnderPoint(point);
    // The hit list is read from its end to get the frontmost objects first.
    for (auto drawn = hit.rbegin(); drawn != hit.rend(); ++drawn)
        for (DisplayObject* object = drawn->get(); object; object = object->parent()) {
            if (std::ranges::find(seen, object) != seen.end() || !wanted(*object))
                continue;
            found.push_back(object);
            seen.push_back(object);
            // Tested after an object was added, so the size is at least 1 and a `max` of 0 never
            // stops the search.
            if (int(found.size()) == max)
                return found;
        }
    return found;
}

std::vector<DisplayObject*> getObjectsUnderPointByName(Point point, const std::string& name, int max,
                                                       const std::vector<DisplayObject*>& exclude) {
    return getObjectsUnderPoint(
        point, [&](DisplayObject& object) { return object.name() == name; }, max, exclude);
}

void removeObject(DisplayObject* object) {
    if (Removable* removable = dynamic_cast<Removable*>(object)) {
        // Here remove() does all the work, and no CLOSE is sent from this function.
        removable->remove();
    } else if (object && object->parent()) {
        // Detached first, so CLOSE listeners find the object without a parent. An object that has
        // no parent is left alone and gets no CLOSE.
        object->removeFromParent();
        object->dispatchEvent(Event::CLOSE);
    }
}

void removeChildren(const Sprite* container, const DisplayObject* exclude) {
    if (!container)
        return;
    for (const Ref<DisplayObject>& child : container->children())
        if (child != exclude)
            removeObject(child.get());
}

Shape* addBG(Sprite& container, double alpha) {
    // An earlier backdrop is reused and redrawn, so repeated calls do not stack several dark
    // layers.
    Ref<Shape> backdrop(dynamic_cast<Shape*>(container.childNamed(BG_NAME)));
    if (!backdrop)
        backdrop = make<Shape>();
    const Rectangle& screen = Screen::BOUNDS();
    double margin = screen.height;
    backdrop->setName(BG_NAME);
    backdrop->clear();
    // The container's origin is the middle of the screen, hence the negative corner. At 800 by 480
    // the margin is 480, and the rectangle starts at -880, -720 and measures 1760 by 1440.
    backdrop->fillRectangle({-Screen::CENTER().x - margin, -Screen::CENTER().y - margin, screen.width + 2 * margin,
                             screen.height + 2 * margin},
                            0, alpha);
    container.addChildAt(backdrop.get(), 0);
    return backdrop.get();
}

int getDrawCount(const DisplayObject* object) {
    int count = 0;
    // The object itself and the drawings inside buttons are not counted.
    eachBelow(object, true, false, [&](DisplayObject&) { ++count; });
    return count;
}

}  // namespace Util
