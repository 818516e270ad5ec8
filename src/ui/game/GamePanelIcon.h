// The dot for one page of a paged panel. Pressing it turns to that page.
#pragma once

#include "runtime/display/DisplayObject.h"
#include "ui/game/ClickTile.h"

class GamePanelIcon : public ClickTile {
public:
    explicit GamePanelIcon(int index, bool enabled = false) : ClickTile("game/GamePanelIcon", 0.15), index(index) {
        setEnabled(enabled);
    }

    // The page's index, from 0.
    const int index;

    // Marks the dot as that of the current page.
    void setEnabled(bool enabled) {
        onIcon.setVisible(enabled);
        offIcon.setVisible(!enabled);
    }

private:
    bool silent() const override { return true; }

    DisplayObject& offIcon = part<DisplayObject>("offIcon");
    DisplayObject& onIcon = part<DisplayObject>("onIcon");
};
