#include "ui/dropdown/DropdownWindow.h"

#include "ui/display/TextFields.h"
#include "ui/dropdown/DropdownTile.h"

DropdownWindow::DropdownWindow(const std::string& name, const std::vector<DropdownObject>& objects, int current)
    : GameSpriteWindow("dropdown/DropdownWindow"),
      _list(make<ListView>(part<DisplayObject>("placeholderPanel"), part<DisplayObject>("placeholderScrollbar"),
                           ListOptions{.rowHeight = DropdownTile::PITCH})) {
    nameTxt.setHtmlText(name);
    Util::resizeText(nameTxt);
    listenForClose();
    std::vector<Ref<DropdownTile>> tiles;
    for (int index = 0; index < int(objects.size()); ++index) {
        tiles.push_back(make<DropdownTile>(index, objects[index], index == current));
        tiles.back()->addEventListener(Event::SELECT, this, &DropdownWindow::onSelect);
    }
    _list->setTiles(tiles);
    // Two rows stand above it, if there are as many.
    _list->scrollBar().tweenTo(current - 2, 0);
}

void DropdownWindow::onSelect(const Event& event) {
    _selectedIndex = static_cast<DropdownTile*>(event.currentTarget())->index;
    dispatchEvent(Event::SELECT);
    scrollOut();
}
