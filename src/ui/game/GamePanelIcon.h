// The dot of one page below a row of pages. Its panel goes to the page when the dot is pressed.
#pragma once

#include "runtime/display/DisplayObject.h"
#include "ui/game/ClickTile.h"

class GamePanelIcon : public ClickTile {
public:
    explicit GamePanelIcon(int index, bool enabled = false) : ClickTile("game/GamePanelIcon", 0.15), index(index) {
        setEnabled(enabled);
    }

    // From 0.
    const int index;

    // Whether its page is the one that shows.
    void setEnabled(bool enabled) {
        onIcon.setVisible(enabled);
        offIcon.setVisible(!enabled);
    }

private:
    bool silent() const override { return true; }

    DisplayObject& offIcon = part<DisplayObject>("offIcon");
    DisplayObject& onIcon = part<DisplayObject>("onIcon");
};
