// One event of any type, with the rules that all types share: its dates, the cost of an entry, scores and ranks. The
// residents have scores in every event that has begun. EventLoot.cpp pays when it is over.
//
//   const TimedEvent event = TimedEvent::running(server, TimedEvent::RIFT);
//   player.take(event.cost(bonusID));
//   event.score(player, 100 * event.multiplier(bonusID), difficulty);
#pragma once

#include <optional>
#include <pugixml.hpp>

#include "localworld/game/Items.h"
#include "localworld/game/Request.h"

namespace world {

class Guild;

class TimedEvent {
public:
    enum Type { PVP = 1, RIFT, GAUNTLET, GVG, INVASION, FISHING, GVE };

    struct Score {
        void keep(Archive& archive) { archive("points", points)("highest", highest); }
        int points = 0, highest = 0;
    };
    // A line of a ranking, of a player or else of a guild. `value` is what the event ranks by.
    struct Place {
        const Player* player;
        const Guild* guild;
        int rank, value;
    };

    // Sorts the lines by value and numbers them. Of equal values, the earlier line stays ahead.
    static std::vector<Place> inRankOrder(std::vector<Place> places);

    // The type of a request to one of the events' families.
    static Type typeOf(const Request& request);
    // In the order of the table; empty for a number that is no type.
    static std::vector<TimedEvent> all(const GameServer& server, int type);
    static std::optional<TimedEvent> find(const GameServer& server, int type, int id);
    // The one that runs, and the one that ended last.
    static std::optional<TimedEvent> current(const GameServer& server, int type);
    static std::optional<TimedEvent> previous(const GameServer& server, int type);
    // Throws a Refusal if none runs.
    static TimedEvent running(const GameServer& server, int type);

    Type type() const { return _type; }
    int id() const { return _row.attribute("id").as_int(); }
    // Also holds the team rules, for Fighter::party() and DungeonRoom::Run.
    pugi::xml_node row() const { return _row; }
    bool started() const;
    bool ended() const;

    // These take the bonus id of a request, -1 for none, and throw a Refusal for an unknown one.
    Items cost(int bonusID) const;
    // How many entries the bonus stands for: the factor of the cost, and so of the points.
    int multiplier(int bonusID) const;
    // The loot that a won entry brings: more with a bonus.
    Items spoils(const Player& player, int bonusID) const;

    // Refuses a player without a guild, and asks for confirmation before a player's first entry.
    void admitMember(const Player& player, bool confirmed) const;
    // The highest difficulty that the player may choose: one step above the best result.
    int offeredDifficulty(const Player& player) const;
    // Returns the request's difficulty. Throws a Refusal unless it is offered.
    int chosenDifficulty(const Request& request) const;
    // The strength of one enemy, as Fighter::encounter() takes it, and the same as a factor for a dungeon run.
    static double strengthAt(int difficulty) { return 15 * factorAt(difficulty); }
    static double factorAt(int difficulty) { return 3 + (0.5 + 0.03 * difficulty) * difficulty; }

    // Adds points, which may be negative, and keeps `result` if it is the best. Does nothing once the event has ended.
    void score(const Player& player, int points, int result = 0) const;
    Score scoreOf(const Player& player) const;
    // The best first, without those who have no points. With `guild`, only its members.
    std::vector<Place> players(const Guild* guild = nullptr) const;
    std::vector<Place> guilds() const;
    // The rank is 0 for who is not ranked.
    Place placeOf(const Player& player) const;
    Place placeOf(const Guild* guild) const;
    std::int64_t communityPoints() const;
    // The keys of a player's standing that this type reports.
    Message standing(const Player& player) const;

    // Whether the event has ended, in this season or in an earlier one, and has not been closed.
    bool due() const;
    // Once the loot is set aside. What an earlier season has left makes way for the new one.
    void close() const;

private:
    struct Ledger;
    struct Ledgers;

    TimedEvent(const GameServer& server, Type type, pugi::xml_node row) : _server(&server), _type(type), _row(row) {}

    pugi::xml_node bonus(int bonusID) const;
    int difficultyStep() const;
    Ledger& ledger() const;
    Score residentScore(const Player& resident) const;

    const GameServer* _server;
    Type _type;
    pugi::xml_node _row;
};

}  // namespace world
