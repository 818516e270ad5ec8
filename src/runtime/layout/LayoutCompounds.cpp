/*
 * Rewrites the compound elements of a layout into plain ones, within the tree itself. The walk
 * goes down from the root and hands each compound to its function in a table. That function
 * inserts the pieces before the compound, so they stand in the order of the calls, and then
 * removes it or, for an input, turns it into the field.
 */
#include "runtime/layout/LayoutCompounds.h"

#include <map>

#include "runtime/layout/LayoutElement.h"

namespace {

Rectangle areaOf(const LayoutElement& element) {
    return {element.number("x", 0), element.number("y", 0), element.neededNumber("width"),
            element.neededNumber("height")};
}

// The margin comes off on both sides: 100 by 30, inset by 10 and 4, leaves 80 by 22.
Rectangle inset(const Rectangle& area, double across, double down) {
    return {area.x + across, area.y + down, area.width - 2 * across, area.height - 2 * down};
}

// A window's board, the plate with its name over the upper rim, and the button in the corner.
void expandWindow(const LayoutElement& window) {
    // Asked first, because the element is removed at the end and a misspelt attribute would vanish
    // with it unnoticed.
    window.expect({"x", "y", "width", "height", "plate", "label", "sample", "close"});
    const double width = window.neededNumber("width"), height = window.neededNumber("height");
    // Without x and y the middle lies on the origin: a width of 400 puts the left edge at -200,
    // and a plate of 200 then starts at -100.
    const double x = window.number("x", -width / 2), y = window.number("y", -height / 2);
    const double plate = window.number("plate", 200), left = x + (width - plate) / 2;
    window.insertBefore("art", {x, y, width, height}, {{"style", "window"}});
    window.insertBefore("art", {left, y - 18, plate, 44}, {{"style", "title"}});
    // Label and sample can be passed on even if they are empty, as insertBefore() leaves empty
    // values out.
    window.insertBefore(
        "text", {left + 18, y - 18, plate - 36, 40},
        {{"name", "nameTxt"}, {"style", "title"}, {"label", window.text("label")}, {"sample", window.text("sample")}});
    // A size of 0 by 0 keeps width and height out of the new button.
    if (window.flag("close", true))
        window.insertBefore("button", {x + width - 36, y - 6, 0, 0}, {{"name", "closeBtn"}, {"style", "close"}});
    window.remove();
}

// The panel, the places of the rows and of the scroll bar, and the text for an empty list.
void expandList(const LayoutElement& list) {
    constexpr double BAR = 24, GAP = 8;
    list.expect({"name", "x", "y", "width", "height", "bar", "panel", "padding"});
    const std::string name = list.text("name", "list");
    const bool panel = list.flag("panel", true);
    Rectangle area = areaOf(list);
    if (list.flag("bar", true)) {
        // The bar and its gap come off the width before the other pieces are placed. Of a width of
        // 300, 268 remain for the panel and the rows, and the bar covers 276 to 300.
        area.width -= BAR + GAP;
        list.insertBefore("place", {area.x + area.width + GAP, area.y, BAR, area.height}, {{"name", name + "Bar"}});
    }
    if (panel)
        list.insertBefore("art", area, {{"name", name + "Panel"}, {"style", "panel"}});
    // The rows keep clear of the panel's rim; without a panel there is none to keep clear of, so
    // the default is 0.
    const double padding = list.number("padding", panel ? 6 : 0);
    list.insertBefore("place", inset(area, padding, padding), {{"name", name}});
    list.insertBefore(
        "text", inset(area, 20, padding),
        {{"name", name + "EmptyTxt"}, {"style", "label"}, {"align", "center"}, {"lines", "4"}, {"valign", "middle"}});
    list.remove();
}

void expandInput(const LayoutElement& input) {
    const Rectangle area = areaOf(input);
    const std::string name = input.text("name");
    // The frame of a nameless input stays nameless too; otherwise all of them would be called
    // "Frame". With a name, it is the one that lightInputFrame() looks for.
    input.insertBefore("art", area, {{"name", name.empty() ? name : name + "Frame"}, {"style", "input"}});
    // The element itself becomes the field, so its other attributes stay on it. For that reason
    // they are not checked here.
    input.change("field", inset(area, 10, 4));
}

// The trough, what fills it, and a text over both.
void expandBar(const LayoutElement& bar) {
    bar.expect({"name", "x", "y", "width", "height", "style", "color", "text", "sample"});
    const std::string name = bar.needed("name"), style = bar.text("style", "bar");
    const Rectangle area = areaOf(bar), inside = style == "mini" ? inset(area, 2, 2) : inset(area, 6, 6);
    // The trough takes the longer name, so that the bar's own name leads to the part that fills
    // it.
    bar.insertBefore("art", area, {{"name", name + "Frame"}, {"style", style}});
    bar.insertBefore("fill", inside, {{"name", name}, {"style", style + "-fill"}, {"color", bar.text("color")}});
    if (bar.has("text"))
        bar.insertBefore("text", {area.x, area.y, area.width, area.height - 2},
                         {{"name", bar.text("text")}, {"style", "tile"}, {"sample", bar.text("sample")}});
    bar.remove();
}

const std::map<std::string, void (*)(const LayoutElement&)> COMPOUNDS{
    {"window", expandWindow}, {"list", expandList}, {"input", expandInput}, {"bar", expandBar}};

}  // namespace

void expandCompounds(const LayoutElement& root) {
    // The list of children is made before the loop, so pieces inserted meanwhile are not visited
    // and removing an element does not disturb the walk.
    for (const LayoutElement& element : root.children())
        if (const auto compound = COMPOUNDS.find(element.kind()); compound != COMPOUNDS.end())
            compound->second(element);
        else
            expandCompounds(element);
}
