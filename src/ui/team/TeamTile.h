// One slot of the team window, empty or with a teammate, and its buttons.
#pragma once

#include "model/team/TeammateData.h"
#include "ui/game/GameSpriteContainer.h"

class TeamObject;
class TeamWindow;

class TeamTile : public GameSpriteContainer {
public:
    // Slots count from 0.
    TeamTile(TeamWindow& window, int slot, bool last);

    const int slot;
    DisplayObject& frame = part<DisplayObject>("frame");

    // Null while the slot is empty.
    TeamObject* object() const { return _object; }
    std::optional<TeammateData> teammate() const;
    void setTeammate(const std::optional<TeammateData>& teammate);
    // What a press on the frame does: shows the teammate, or offers one for the empty slot.
    void activate();

private:
    TeamWindow& _window;
    TeamObject* _object = nullptr;
};
