/*
 * Switches between tabs and makes their panels on demand; press() asks `allow` first, while
 * select() does not.
 */
#include "ui/utility/Tabs.h"

#include "ui/display/DisplayPlace.h"

// There must be a button for each tab, as select() uses one index for both. `_panels` is sized
// from the member because `tabs` has been moved from.
Tabs::Tabs(std::vector<Tab> tabs, std::vector<Button*> buttons, DisplayObject* place)
    : _tabs(std::move(tabs)),
      _buttons(std::move(buttons)),
      _place(place),
      _panels(_tabs.size()) {}

void Tabs::press(int index) {
    if (index != _selected && (!_tabs[index].allow || _tabs[index].allow()))
        select(index);
}

void Tabs::select(int index) {
    if (index < 0 || index >= int(_tabs.size()))
        return;
    _selected = index;
    for (int i = 0; i < int(_tabs.size()); ++i) {
        _buttons[i]->setChosen(i == index);
        _buttons[i]->setHandCursor(i != index);
        if (_panels[i])
            _panels[i]->setVisible(i == index);
    }
    showPanel(index);
    // Sent last, so that listeners find the new panel in place.
    dispatchEvent(Event::CHANGE);
}

void Tabs::showPanel(int index) {
    if (_panels[index])
        return _panels[index]->update();
    if (!_tabs[index].makePanel || !_place)
        return;
    _panels[index] = _tabs[index].makePanel();
    Util::usePlaceHolder(*_place, *_panels[index], false, false);
}
