/*
 * Lists the options as rows and, on a row's SELECT, reports the choice and closes.
 */
#include "ui/dropdown/DropdownWindow.h"

DropdownWindow::DropdownWindow(const std::string& name, const std::vector<DropdownObject>& objects, int current)
    : GameSpriteWindow("dropdown/DropdownWindow") {
    showText("nameTxt", name);
    listenForClose();
    list.setCount(int(objects.size()), [=, this](int index) {
        auto tile = make<DropdownTile>(index, objects[index], index == current);
        tile->on(Event::SELECT, this, [=, this] { select(index); });
        return tile;
    });
    // Two rows stand above it, if there are as many.
    list.scrollBar().tweenTo(current - 2, 0);
}

void DropdownWindow::select(int index) {
    // Stored before the event goes out, because Dropdown::onSelect reads the index from this
    // window while the event is being sent.
    _selectedIndex = index;
    dispatchEvent(Event::SELECT);
    scrollOut();
}
