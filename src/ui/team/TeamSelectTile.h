// One candidate in the list of possible teammates. Its button sends Event::SELECT.
#pragma once

#include "ui/game/GameSpriteContainer.h"
#include "ui/team/TeamObject.h"

class TeamSelectTile : public GameSpriteContainer {
public:
    static constexpr double PITCH = 54;

    // The ranges must include the teammate.
    TeamSelectTile(const TeammateData& teammate, const TeamRules& rules, const StatRanges& ranges);

private:
    // For developers who look for a familiar's offset: a right click takes the figure up, the next one drops it.
    void toggleFigureDrag(const MouseEvent& event);

    TeamObject& object;
    bool _draggingFigure = false;
};
