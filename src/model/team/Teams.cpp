/*
 * Keeps the player's saved teams in a list that is filled from the record at login and searched by
 * type and matching rules. Setting a team changes the entry that is found or appends a new one,
 * then tells the listeners.
 */
#include "model/team/Teams.h"

#include <algorithm>

#include "server/CharacterConstants.h"

using namespace ServerConstants;

TeamData::TeamData(const Message& message)
    : type(message.get(TEAM_TYPE)),
      teamRules(message),
      teammates(message.get(TEAMMATES).begin(), message.get(TEAMMATES).end()) {}

void TeamData::toMessage(Message& message) const {
    message.put(TEAM_TYPE, type).putList(TEAMMATES, teammates);
    teamRules.toMessage(message);
}

Teams::Teams(const Message& record) : _teams(record.get(CHARACTER_TEAMS).begin(), record.get(CHARACTER_TEAMS).end()) {}

// The pointer leads into _teams, so it must not be kept across a setTeam, which may move the
// entries.
const TeamData* Teams::getTeam(int type, const TeamRules& rules) const {
    const auto found = std::ranges::find_if(
        _teams, [&](const TeamData& team) { return team.type == type && team.teamRules.matches(rules); });
    return found == _teams.end() ? nullptr : &*found;
}

void Teams::setTeam(const TeamData& team) {
    // The pointer found is const, so its distance from the start serves as the index for writing.
    // The type and rules stay, as they already match.
    if (const TeamData* old = getTeam(team.type, team.teamRules))
        _teams[old - _teams.data()].teammates = team.teammates;
    else
        _teams.push_back(team);
    dispatchEvent(Event::CHANGE);
}
