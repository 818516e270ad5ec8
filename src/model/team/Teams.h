// The teams that the player has put together: one for each kind of content and its rules.
#pragma once

#include "model/team/TeamRules.h"
#include "model/team/TeammateData.h"
#include "runtime/base/EventDispatcher.h"

struct TeamData {
    enum Type : int {
        TYPE_NONE,
        TYPE_PVE,
        TYPE_PVP,
        TYPE_RAID,
        TYPE_RIFT,
        TYPE_GAUNTLET,
        TYPE_GVG,
        TYPE_INVASION,
        TYPE_GVE
    };

    TeamData(int teamType, const TeamRules& rules, const Teammates& mates)
        : type(teamType),
          teamRules(rules),
          teammates(mates) {}
    explicit TeamData(const Message& message);
    void toMessage(Message& message) const;

    int type;
    TeamRules teamRules;
    // In the order of their slots.
    Teammates teammates;
};

// Sends Event::CHANGE.
class Teams : public EventDispatcher {
public:
    explicit Teams(const Message& record);

    // Returns null if no team has been saved for such rules.
    const TeamData* getTeam(int type, const TeamRules& rules) const;
    void setTeam(const TeamData& team);

private:
    std::vector<TeamData> _teams;
};
