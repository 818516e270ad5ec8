// A guild: its members with their ranks, and its values under the wire keys.
#pragma once

#include <map>
#include <pugixml.hpp>
#include <set>

#include "localworld/game/Items.h"
#include "localworld/game/Request.h"
#include "localworld/game/StateHolder.h"

namespace world {

class Rules;

class Guild : public StateHolder {
public:
    // From the highest rank to the lowest.
    enum Rank { LEADER, OFFICER, MEMBER, RECRUIT, RANKS };
    enum Permission {
        KICK,
        INVITE,
        APPLICATIONS,
        PROMOTE,
        DEMOTE,
        PERMISSIONS,
        HALL,
        PERKS,
        MESSAGE,
        PERMISSION_COUNT
    };

    Guild(int id, const std::string& name, const std::string& initials);

    int id() const;
    bool allows(const Player& player, Permission permission) const;
    // The guild's part of a member's login record, and the details that its windows request.
    Message membership(const GameServer& server, const Player& player) const;
    Message details(const Player& reader) const;
    // Enters a player in the list of members, and tells the others.
    void add(const GameServer& server, const Player& player, Rank rank);
    // Adds a hall item to what the guild owns.
    void store(const Item& item);
    bool owns(const Item& item) const;
    // The row of a perk's rank in the table; empty beyond the top.
    static pugi::xml_node perkRank(const Rules& rules, int perk, int rank);
    // The rows of what the guild has reached in each perk.
    std::vector<pugi::xml_node> perks(const Rules& rules) const;
    // The decorations of the hall.
    Message hall() const;

    void keep(Archive& archive);

    Message values;
    std::map<int, int> ranks;  // by the members' ids
    std::set<int> applicants;
    Messages chat;
    std::vector<bool> rankPermissions[RANKS];
};

}  // namespace world
