// The window of the guild expedition, whose play button leads to the map.
#pragma once

#include "ui/event/GuildEventWindow.h"

class GvEEventWindow : public GuildEventWindow {
public:
    // The window of a node offers the same choice.
    static constexpr EventSetting BONUS{&SaveState::getGvEEventBonus, &SaveState::setGvEEventBonus};

    GvEEventWindow();

    // Opens the running event's map in place of this window, and then the window of a node unless `nodeID` is -1.
    // Returns false if no event runs, or if it has no map.
    bool showZone(int nodeID);

private:
    void play() override;
};
