// A teammate within a row: figure, name and stats. It takes no pointer input.
#pragma once

#include "model/team/TeammateData.h"
#include "ui/game/GameSprite.h"
#include "ui/profile/StatRanges.h"

class TeamObject : public GameSprite {
public:
    TeamObject(const TeammateData& teammate, const TeamRules& rules);
    ~TeamObject() override;

    const TeammateData data;
    // The stats as they count under the rules.
    const CharacterStats stats;

    // Writes the stats. The ranges must include this teammate.
    void updateStats(const StatRanges& ranges);
    // Null for a teammate without art.
    Asset* figure() const { return _figure.get(); }
    // How far it stands from its place in the layout.
    Point figureOffset() const;

private:
    DisplayObject& figurePlace() const;
    void onFigureLoaded();

    const Ref<Asset> _figure;
};
