// Lets the player pick one teammate from the candidates that are not in the team yet. It sends Event::SELECT and
// leaves.
#pragma once

#include "model/team/TeamRules.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/team/TeamSelectTile.h"

class TeamSelectWindow : public GameSpriteWindow {
public:
    // A familiar is among the candidates once for each copy.
    TeamSelectWindow(const Teammates& candidates, const Teammates& used, const TeamRules& rules);

    const std::optional<TeammateData>& selectedTeammate() const { return _selected; }

private:
    struct Row {
        TeammateData teammate;
        CharacterStats stats;
    };

    // Highest first, by a stat and then by the total; by the total alone for null.
    void sortBy(int CharacterStats::*stat);
    void select(const TeammateData& teammate);

    const TeamRules _rules;
    std::vector<Row> _rows;
    StatRanges _ranges;
    std::optional<TeammateData> _selected;

    ListView& list;
};
