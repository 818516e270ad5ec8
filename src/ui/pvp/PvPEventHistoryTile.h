// One battle of the arena's history. Pressed, it offers a replay or opens the opponent's profile.
#pragma once

#include "model/event/EventHistoryData.h"
#include "ui/game/ClickTile.h"

class PvPEventHistoryTile : public ClickTile {
public:
    static constexpr double PITCH = 54;

    explicit PvPEventHistoryTile(const EventHistoryData& battle);

private:
    void open();

    const EventHistoryData _battle;
};
