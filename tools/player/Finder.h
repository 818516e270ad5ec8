// Finds display objects by the paths that Player.h describes.
#pragma once

#include <functional>
#include <string>

class DisplayObject;

namespace finder {

using Test = std::function<bool(DisplayObject&)>;

// Without namespace and template arguments.
const std::string& className(const DisplayObject& object);
// The visible texts of an object and its descendants, one to a line.
std::string textsOf(const DisplayObject& object);

// Null if nothing below `root` matches.
DisplayObject* find(DisplayObject& root, const std::string& path);
// The first object that passes the test. Lists are scrolled through, and stay at the row that holds it.
DisplayObject* findInRows(DisplayObject& root, const Test& test);
// Counts the matches of the path's last step, in all rows of lists.
int count(DisplayObject& root, const std::string& path);
// Scrolls the lists around an object until its centre is in view.
void reveal(DisplayObject& object);

}  // namespace finder
