// One member of a team: a player or a familiar, named by its id and looked up anew whenever it is shown.
#pragma once

#include <string>
#include <vector>

#include "model/character/CharacterStats.h"
#include "runtime/base/Object.h"

class Asset;
class CharacterData;
class FamiliarRef;
class Message;
struct TeamRules;

struct TeammateData {
    enum Type : int { TYPE_PLAYER = 1, TYPE_FAMILIAR };

    TeammateData(int teammateID, int teammateType) : id(teammateID), type(teammateType) {}
    explicit TeammateData(const Message& message);
    void toMessage(Message& message) const;
    // The logged-in player.
    static TeammateData own();

    // The player's own profile or that of a contact; null for anybody else, and for a familiar.
    Ref<CharacterData> characterData() const;
    Ref<FamiliarRef> familiarRef() const;
    // Whether one of the two exists. Views leave out teammates that do not resolve.
    bool resolves() const;

    // The name as HTML.
    std::string name() const;
    CharacterStats stats() const;
    // With the stat balance and the familiar multiplier of the rules.
    CharacterStats stats(const TeamRules& rules) const;
    // The whole figure; null if the teammate does not resolve or has no art.
    Ref<Asset> getAsset(double scale) const;

    // The id and type of a character or a familiar. A familiar can be in a team several times.
    int id, type;

    bool operator==(const TeammateData&) const = default;
};
using Teammates = std::vector<TeammateData>;

// The strongest candidates that the rules allow, always with the logged-in player among them.
Teammates getAutoAssignedTeam(const TeamRules& rules);
// Returns the members of a saved team who may still come along, in their order and no more than the rules have slots.
Teammates getAllowedTeammates(const Teammates& saved, const TeamRules& rules);
