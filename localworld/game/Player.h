// A player or a resident. What the client needs to know is stored in `values`, under the wire keys.
#pragma once

#include <cstdint>
#include <pugixml.hpp>
#include <set>
#include <string>

#include "localworld/game/Items.h"
#include "localworld/game/StateHolder.h"
#include "runtime/base/Object.h"

namespace world {

class Fight;
class Guild;
class Rules;
class Room;
class Session;

// What a team is for: the values of TEAM_TYPE.
enum TeamType { TEAM_PVE = 1, TEAM_PVP, TEAM_RAID, TEAM_RIFT, TEAM_GAUNTLET, TEAM_GVG, TEAM_INVASION, TEAM_GVE };

class Player : public StateHolder {
public:
    Player(int id, const Rules& rules);
    ~Player();

    int id() const { return get(ServerConstants::CHARACTER_ID); }
    const std::string& name() const { return get(ServerConstants::CHARACTER_NAME); }
    template <class T>
    Message::Result<T> get(MessageKey<T> key) const {
        return values.get(key);
    }
    template <class T>
    Player& put(MessageKey<T> key, std::type_identity_t<T> value) {
        values.put(key, std::move(value));
        return *this;
    }

    // The player's public record.
    Message profile() const;

    // Returns a chat message from this player.
    Message says(const std::string& text) const;

    // Currencies count as items. An item can be owned with quantity 0.
    int quantity(const Item& item) const;
    // Returns what the client must be told: the items, and the points that a new level has brought.
    Items give(const Items& items);
    // Throws a Refusal if the player has too few.
    void take(const Items& items);
    void pay(int currency, int cost) { take({{currency, CURRENCY, cost}}); }

    // The experience at which a level begins.
    static std::int64_t experienceOf(int level);
    // The stats and unspent points; resetStats() first refunds all points.
    Message stats() const;
    Message resetStats();

    // Remembers the latest team of each type and set of rules, which the client offers again. A row's attributes are
    // its rules.
    void keepTeam(TeamType type, pugi::xml_node row, const Messages& teammates);
    void keepTeam(const Message& team);
    // Takes players who are no longer friends or guildmates out of all teams.
    void dropStrangers();

    // Counts a place on the zone map as visited once more.
    void completeNode(int zone, int node, int difficulty);

    // Each difficulty of a node that can be repeated is worth a star. Those of one zone, or of all.
    int stars(int zone = 0) const;

    // Up to how much energy, tickets, shards, tokens or badges refill by themselves.
    int capacity(int currency) const;
    // Refills energy, tickets and so on for the time that has passed, and returns their values.
    Message timers();

    void keep(Archive& archive);

    Message values;
    std::set<int> friends, requests, ignored, invitations;
    Guild* guild = nullptr;
    // The records of real-money purchases.
    Messages payments;
    // A resident is played by the world, without a client; `away` makes it offline.
    bool resident = false, away = false;
    // Null while the player is not connected.
    Session* session = nullptr;
    std::int64_t lastSeen = 0;  // in milliseconds of the world's clock
    bool online() const { return session || (resident && !away); }
    Ref<Room> room;
    Ref<Fight> fight;
    // How the latest fight has ended for the player, as the client was told.
    Message lastResults;

private:
    void change(const Item& item, std::int64_t by);
    void learn(std::int64_t experience);

    const Rules& _rules;
    std::int64_t _timersRead;
};

// Returns the values of a new player.
Message startRecord(int id);

// Returns a message with only the player's id.
inline Message idOf(const Player& player) {
    return Message().put(ServerConstants::CHARACTER_ID, player.id());
}

}  // namespace world
