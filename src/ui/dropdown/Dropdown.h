// A field that shows one of several options; a press opens a window to choose another. Sends Event::CHANGE for each
// choice.
#pragma once

#include <vector>

#include "runtime/text/TextField.h"
#include "ui/dropdown/DropdownObject.h"
#include "ui/game/ClickTile.h"

class Dropdown : public ClickTile {
public:
    // The name is the title of that window. The first option starts out selected.
    Dropdown(const std::string& name, const std::vector<DropdownObject>& objects);

    // -1 when there are no options.
    int selectedIndex() const { return _selectedIndex; }
    void setSelectedIndex(int index);
    void setWidth(double width) override;
    void fitPlace(Point size) override { setWidth(size.x); }

private:
    void open();
    void onSelect(const Event& event);

    const std::string _name;
    const std::vector<DropdownObject> _objects;
    int _selectedIndex = -1;

    DisplayObject& bg = part<DisplayObject>("bg");
    TextField& nameTxt = part<TextField>("nameTxt");
};
