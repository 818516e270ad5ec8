// Finding, counting and removing display objects.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/display/Sprite.h"

class Shape;

namespace Util {

// Visits the children of `object`, with `deep` all descendants, parents first. With `buttons` it also enters the
// drawings of buttons.
void eachBelow(const DisplayObject* object, bool deep, bool buttons, const std::function<void(DisplayObject&)>& call);

// The first object, at any depth, whose name contains the text.
DisplayObject* getChildWithName(const DisplayObject* object, const std::string& text);
// The direct children of exactly that name.
std::vector<DisplayObject*> getChildrenByName(const DisplayObject* object, const std::string& name);
void rotateChildrenByName(const DisplayObject* object, int rotation, const std::string& name);
// The direct children of a class, or all at any depth, those within buttons too.
template <class T>
std::vector<T*> getChildrenByClass(const DisplayObject* object, bool loop = false);
// Whether `object` is somewhere below `ancestor`. Either may be null.
bool isWithin(const DisplayObject* object, const DisplayObject* ancestor);

// The objects under a stage point and their ancestors, frontmost first, each once; at most `max`, unless that is 0.
std::vector<DisplayObject*> getObjectsUnderPoint(Point point, const std::function<bool(DisplayObject&)>& wanted,
                                                 int max = 0, const std::vector<DisplayObject*>& exclude = {});
std::vector<DisplayObject*> getObjectsUnderPointByName(Point point, const std::string& name, int max = 0,
                                                       const std::vector<DisplayObject*>& exclude = {});
template <class T>
std::vector<T*> getObjectsUnderPointByClass(Point point, int max = 0, const std::vector<DisplayObject*>& exclude = {});

// Removes an object from its parent and sends it Event::CLOSE. A Removable is removed by its own remove().
void removeObject(DisplayObject* object);
void removeChildren(const Sprite* container, const DisplayObject* exclude = nullptr);

inline const std::string BG_NAME = "GameSpriteBG";
// Adds or replaces a black rectangle below the children of a centred container. It is larger than the screen and blocks
// presses, even at alpha 0.
Shape* addBG(Sprite& container, double alpha = 0.6);

// The number of objects at any depth, which tells what a screen costs.
int getDrawCount(const DisplayObject* object);
template <class T>
int getObjectCount(const DisplayObject* object);

template <class T>
std::vector<T*> getChildrenByClass(const DisplayObject* object, bool loop) {
    std::vector<T*> found;
    eachBelow(object, loop, true, [&](DisplayObject& child) {
        if (T* match = dynamic_cast<T*>(&child))
            found.push_back(match);
    });
    return found;
}

template <class T>
std::vector<T*> getObjectsUnderPointByClass(Point point, int max, const std::vector<DisplayObject*>& exclude) {
    std::vector<T*> found;
    for (DisplayObject* object : getObjectsUnderPoint(
             point, [](DisplayObject& hit) { return dynamic_cast<T*>(&hit) != nullptr; }, max, exclude))
        found.push_back(dynamic_cast<T*>(object));
    return found;
}

template <class T>
int getObjectCount(const DisplayObject* object) {
    int count = 0;
    eachBelow(object, true, false, [&](DisplayObject& child) { count += dynamic_cast<T*>(&child) != nullptr; });
    return count;
}

}  // namespace Util
