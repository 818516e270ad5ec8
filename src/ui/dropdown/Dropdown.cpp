/*
 * Shows the present option's text and lets the player replace it. A press builds a window from the
 * name, the options and the present index; the window's SELECT comes back through onSelect to
 * setSelectedIndex, the one place that stores the index, renews the text and sends CHANGE.
 */
#include "ui/dropdown/Dropdown.h"

#include "ui/dialog/DialogManager.h"
#include "ui/display/TextFields.h"
#include "ui/dropdown/DropdownWindow.h"

Dropdown::Dropdown(const std::string& name, const std::vector<DropdownObject>& objects)
    : ClickTile("dropdown/Dropdown"),
      _name(name),
      _objects(objects) {
    addEventListener(Event::SELECT, this, &Dropdown::open);
    setSelectedIndex(0);
}

void Dropdown::setSelectedIndex(int index) {
    // With no options, the constructor's call for 0 ends here and the index stays -1.
    if (index == _selectedIndex || index < 0 || index >= int(_objects.size()))
        return;
    _selectedIndex = index;
    const DropdownObject& object = _objects[index];
    nameTxt.setHtmlText(object.display.empty() ? object.label : object.display);
    Util::resizeText(nameTxt);
    dispatchEvent(Event::CHANGE);
}

void Dropdown::setWidth(double width) {
    // Must run before the background changes: with a text of 80 on a background of 100, a width of
    // 150 gives the text 130.
    nameTxt.setWidth(nameTxt.width() + width - bg.width());
    bg.setWidth(width);
    Util::resizeText(nameTxt);
}

void Dropdown::open() {
    Ref<DropdownWindow> window = make<DropdownWindow>(_name, _objects, _selectedIndex);
    window->addEventListener(Event::SELECT, this, &Dropdown::onSelect);
    on(Event::REMOVED_FROM_STAGE, window.get(), [list = window.get()] { list->scrollOut(); });
    DialogManager::showDialog(window, {.layer = DialogManager::getDialogLayer(this)});
}

void Dropdown::onSelect(const Event& event) {
    setSelectedIndex(static_cast<DropdownWindow*>(event.currentTarget())->selectedIndex());
}
