#include "tools/player/Finder.h"

#include "model/item/ItemRef.h"
#include "runtime/base/ClassName.h"
#include "ui/game/GameItemSprite.h"
#include "ui/utility/ListView.h"

namespace finder {

namespace {

// The first step of a path, "name[choice]", and the steps after it.
struct Step {
    explicit Step(const std::string& path) {
        std::size_t end = path.find_first_of("/[");
        name = path.substr(0, end);
        if (end != path.npos && path[end] == '[') {
            const std::size_t close = std::min(path.find("]/", end), path.size() - 1);
            choice = path.substr(end + 1, close - end - 1);
            end = close + 1;
        }
        rest = end < path.size() ? path.substr(end + 1) : "";
    }

    bool names(const DisplayObject& object) const { return object.name() == name || className(object) == name; }
    bool byIndex() const { return !choice.empty() && choice.find_first_not_of("0123456789") == choice.npos; }
    std::string text() const {
        return choice.size() > 1 && choice.starts_with('\'') ? choice.substr(1, choice.size() - 2) : choice;
    }

    std::string name, choice, rest;
};

bool centreInView(const ListView& list, const DisplayObject& object) {
    const Rectangle bounds = object.boundsIn(list);
    const Point centre{bounds.x + bounds.width / 2, bounds.y + bounds.height / 2};
    return centre.x >= 0 && centre.x < list.width() && centre.y >= 0 && centre.y < list.height();
}

// Tries the rows from `row` on, then those before it.
void scrollUntil(ListView& list, int row, const std::function<bool()>& reached) {
    for (int tried = 0; tried < list.rows() && !reached(); ++tried)
        list.scrollToTile((row + tried) % list.rows() * list.columns());
}

DisplayObject* findInList(ListView& list, const Test& test) {
    const double position = list.scrollBar().scrollPosition();
    for (int i = 0; i < list.count(); ++i) {
        GameSpriteContainer& tile = list.tileAt(i);
        scrollUntil(list, i / list.columns(), [&] { return tile.visible(); });
        if (DisplayObject* found = test(tile) ? &tile : findInRows(tile, test))
            return found;
    }
    if (list.scrollBar().scrollPosition() != position)
        list.scrollToTile(int(std::lround(position)) * list.columns());
    return nullptr;
}

// Goes from the front to the back, as a player looks.
DisplayObject* findInView(DisplayObject& root, const Test& test) {
    const auto* parent = dynamic_cast<Sprite*>(&root);
    for (int i = parent ? parent->childCount() - 1 : -1; i >= 0; --i)
        if (DisplayObject* child = parent->childAt(i); child->visible())
            if (DisplayObject* found = test(*child) ? child : findInView(*child, test))
                return found;
    return nullptr;
}

// The texts that a choice is compared with, each line between line breaks.
std::string linesOf(const DisplayObject& object) {
    const auto* tile = dynamic_cast<const GameItemSprite*>(&object);
    return "\n" + textsOf(object) + "\n" + (tile && tile->itemRef() ? tile->itemRef()->name() + "\n" : "");
}

// Calls `test` for the objects that a step selects, until it returns true.
DisplayObject* select(DisplayObject& root, const Step& step, const Test& test) {
    if (step.choice.empty())
        return findInView(root, [&](DisplayObject& object) { return step.names(object) && test(object); });
    if (step.byIndex()) {
        int left = std::stoi(step.choice);
        DisplayObject* found =
            findInRows(root, [&](DisplayObject& object) { return step.names(object) && left-- == 0; });
        return found && test(*found) ? found : nullptr;
    }
    // A whole text goes before a part of one, and what is in view before what is not.
    for (const std::string& wanted : {"\n" + step.text() + "\n", step.text()})
        for (const auto search : {findInView, findInRows})
            if (DisplayObject* found = search(root, [&](DisplayObject& object) {
                    return step.names(object) && linesOf(object).find(wanted) != wanted.npos && test(object);
                }))
                return found;
    return nullptr;
}

}  // namespace

const std::string& className(const DisplayObject& object) {
    return ::className(object);
}

std::string textsOf(const DisplayObject& object) {
    if (const auto* field = dynamic_cast<const TextField*>(&object))
        return field->text();
    std::string texts;
    const auto add = [&](const DisplayObject& part) {
        if (const std::string text = part.visible() ? textsOf(part) : ""; !text.empty())
            texts += (texts.empty() ? "" : "\n") + text;
    };
    if (const auto* button = dynamic_cast<const Button*>(&object))
        add(button->drawing(Button::UP));
    if (const auto* parent = dynamic_cast<const Sprite*>(&object))
        for (int i = 0; i < parent->childCount(); ++i)
            add(*parent->childAt(i));
    return texts;
}

DisplayObject* find(DisplayObject& root, const std::string& path) {
    const Step step(path);
    DisplayObject* found = nullptr;
    select(root, step,
           [&](DisplayObject& object) { return found = step.rest.empty() ? &object : find(object, step.rest); });
    return found;
}

DisplayObject* findInRows(DisplayObject& root, const Test& test) {
    if (auto* list = dynamic_cast<ListView*>(&root); list && list->count() > 0)
        return findInList(*list, test);
    if (const auto* parent = dynamic_cast<Sprite*>(&root))
        for (const Ref<DisplayObject>& child : parent->childrenNow())
            if (child->visible())
                if (DisplayObject* found = test(*child) ? child.get() : findInRows(*child, test))
                    return found;
    return nullptr;
}

int count(DisplayObject& root, const std::string& path) {
    const Step step(path);
    if (!step.rest.empty()) {
        DisplayObject* parent = find(root, path.substr(0, path.size() - step.rest.size() - 1));
        return parent ? count(*parent, step.rest) : 0;
    }
    int matches = 0;
    findInRows(root, [&](DisplayObject& object) {
        matches += step.names(object) && textsOf(object).find(step.text()) != std::string::npos;
        return false;
    });
    return matches;
}

void reveal(DisplayObject& object) {
    for (DisplayObject* above = object.parent(); above; above = above->parent())
        if (auto* list = dynamic_cast<ListView*>(above)) {
            const double position = list->scrollBar().scrollPosition();
            scrollUntil(*list, std::max(0, int(position) - 1), [&] { return centreInView(*list, object); });
        }
}

}  // namespace finder
