// Finding, counting and removing display objects.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "runtime/display/Sprite.h"

class Shape;

namespace Util {

// Calls for each object below another one, a child before its own children. Ordinary walks do not enter buttons; with
// `buttons` this one goes through what their drawings hold.
void eachBelow(const DisplayObject* object, bool deep, bool buttons, const std::function<void(DisplayObject&)>& call);

// The first object, at any depth, whose name contains the text.
DisplayObject* getChildWithName(const DisplayObject* object, const std::string& text);
// The direct children of exactly that name.
std::vector<DisplayObject*> getChildrenByName(const DisplayObject* object, const std::string& name);
void rotateChildrenByName(const DisplayObject* object, int rotation, const std::string& name);
// The direct children of a class, or all at any depth, those within buttons too.
template <class T>
std::vector<T*> getChildrenByClass(const DisplayObject* object, bool loop = false);
// The parent, if it is one of the object's ancestors.
DisplayObject* getParentObject(const DisplayObject* object, DisplayObject* parent);

// What is drawn under a point of the stage, and what that is a part of: the foremost first, each once, no more than
// `max` unless that is 0.
std::vector<DisplayObject*> getObjectsUnderPoint(Point point, const std::function<bool(DisplayObject&)>& wanted,
                                                 int max = 0, const std::vector<DisplayObject*>& exclude = {});
std::vector<DisplayObject*> getObjectsUnderPointByName(Point point, const std::string& name, int max = 0,
                                                       const std::vector<DisplayObject*>& exclude = {});
template <class T>
std::vector<T*> getObjectsUnderPointByClass(Point point, int max = 0, const std::vector<DisplayObject*>& exclude = {});

// Takes an object off its parent and tells it with Event::CLOSE. One that has its own way of leaving goes that way.
void removeObject(DisplayObject* object);
void removeChildren(const Sprite* container, const DisplayObject* exclude = nullptr);

inline const std::string BG_NAME = "GameSpriteBG";
// Lays a black rectangle below the container's children, or renews it. It covers the screen with room to spare when the
// container stands in the middle, and takes every press that would go through, even at alpha 0.
Shape* addBG(Sprite& container, double alpha = 0.6);

// The number of objects at any depth, for the developers' display.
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
