// What can be told about the screen without eyes: texts that are cut, tiny, raw or on top of each other, buttons that
// are covered, pictures that have not come, and lists that are empty without saying so.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "runtime/display/Geometry.h"

class Button;
class DisplayObject;
class ListView;
class Stage;
class TextField;

class Inspection {
public:
    // Looks at everything that is visible on the stage now.
    explicit Inspection(const Stage& stage);

    // One line for each defect.
    const std::vector<std::string>& defects() const { return _defects; }
    // The classes of the visible objects.
    const std::set<std::string>& classes() const { return _classes; }

private:
    template <class T>
    struct Seen {
        const T* object;
        // The window or tooltip that it stands in; null in a scene and for a floating text, which move about.
        const DisplayObject* window;
        // What is drawn of it, on the stage.
        Rectangle area;
    };
    using Text = Seen<TextField>;

    void visit(const DisplayObject& object, const DisplayObject* window, Rectangle view);
    void checkText(const TextField& field, const DisplayObject* window, const Rectangle& view);
    void checkOverlaps();
    void checkPresses();
    void checkEmptyLists();
    void report(const DisplayObject& object, const std::string& defect);

    const Stage& _stage;
    std::vector<Text> _texts;
    std::vector<Seen<Button>> _buttons;
    std::vector<std::pair<const ListView*, const DisplayObject*>> _emptyLists;
    std::vector<std::string> _defects;
    std::set<std::string> _classes;
};
