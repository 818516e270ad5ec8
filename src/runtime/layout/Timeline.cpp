/*
 * Finds the key that holds for a slot in a given frame, writes that key to a display object, and
 * translates between labels and frames. Both lookups by frame are binary searches, so keys and
 * labels must be sorted by frame.
 */
#include "runtime/layout/Timeline.h"

#include <algorithm>

#include "runtime/display/Bitmap.h"

void Timeline::Key::apply(DisplayObject& child) const {
    // Before the size: it says whether that acts by box.
    if (picture)
        static_cast<Bitmap&>(child).setPicture(picture);
    child.setPosition(place.x, place.y);
    child.setScaleX(place.scaleX);
    child.setScaleY(place.scaleY);
    child.setRotation(place.rotation);
    if (place.size) {
        child.setWidth(place.size->x);
        child.setHeight(place.size->y);
    }
}

Ref<DisplayObject> Timeline::Slot::build() const {
    Ref<DisplayObject> object = make();
    object->setName(name);
    return object;
}

const Timeline::Key* Timeline::Slot::at(int frame) const {
    // The search finds the first key after the frame and steps back one. With keys at 1 and 10,
    // frame 9 gives the key of 1, and frame 10 its own.
    auto next = std::upper_bound(keys.begin(), keys.end(), frame, [](int f, const Key& key) { return f < key.frame; });
    return next != keys.begin() && next[-1].shown ? &next[-1] : nullptr;
}

int Timeline::labelled(const std::string& label) const {
    auto found = std::find_if(labels.begin(), labels.end(), [&](const Label& known) { return known.name == label; });
    return found == labels.end() ? 0 : found->frame;
}

const std::string& Timeline::labelAt(int frame) const {
    static const std::string NONE;
    auto next = std::upper_bound(labels.begin(), labels.end(), frame,
                                 [](int f, const Label& label) { return f < label.frame; });
    return next == labels.begin() ? NONE : next[-1].name;
}
