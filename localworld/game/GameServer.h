// The game server: players, guilds and sessions, and the dispatch of requests.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "localworld/Faults.h"
#include "localworld/game/Accounts.h"
#include "localworld/game/Feature.h"
#include "localworld/game/Guild.h"
#include "localworld/game/Payments.h"
#include "localworld/game/Player.h"
#include "localworld/game/Request.h"
#include "localworld/game/Rules.h"
#include "localworld/game/Session.h"

class Tables;

namespace world {

class TownRoom;

class GameServer : public StateHolder {
public:
    // `saved` is an earlier server, packed by Archive; without it a new world is settled.
    GameServer(const Tables& tables, Faults& faults, unsigned seed = 0, const std::string& saved = {});
    ~GameServer();

    void keep(Archive& archive);

    // Opens a server instance, and returns its port.
    int open(const std::string& instance);

    const Rules& rules() const { return _rules; }
    // The moment from which the dates of the tables count.
    std::time_t season() const;
    Faults& faults() const { return _faults; }
    Accounts& accounts() { return _accounts; }
    Payments& payments() { return _payments; }
    const std::vector<std::unique_ptr<Player>>& players() const { return _players; }
    Player& addPlayer();
    // Of the latest character. A world that begins afresh counts on: devices keep what each has seen by its id.
    int lastID = 0;
    // Return null if there is no such player. Names are compared without case.
    Player* find(int id) const;
    Player* find(const std::string& name) const;
    // Returns the player that a request names by CHARACTER_ID or else CHARACTER_NAME. Throws a Refusal if there is
    // none.
    Player& named(const Request& request) const;

    // Push a message to one player, if connected, or to all connected players.
    template <class Command>
    static void tell(const Player& player, Family family, Command command, const Message& values = {}) {
        if (player.session)
            player.session->send(family, command, values);
    }
    template <class Command>
    void tellAll(Family family, Command command, const Message& values = {}) const {
        for (const auto& player : _players)
            tell(*player, family, command, values);
    }

    // Returns all data tables and texts, in a language.
    Message archive(const std::string& language) const;
    // Puts an administrator's table in the place of the world's own, until clearUploads().
    void uploadTable(const std::string& name, const std::string& text);
    void clearUploads() { _rules.clearUploads(); }
    // Whether the archive is sent with the welcome, or only on request.
    bool archiveAtOnce = true;

    // Logs the player in on this session, and disconnects any other session of his.
    void enter(Session& session, Player& player);
    void leave(Session& session);
    Message loginRecord(Player& player);
    // For tests: called just before a login record is made.
    std::function<void(Player&)> beforeLogin;

    // Returns a random number from 0 to below `count`. The same seed gives the same numbers.
    int random(int count) const { return count > 0 ? int(_random() % unsigned(count)) : 0; }

    // Returns random items, as rewards.
    Items loot(int count) const;

    Guild& addGuild(const std::string& name, const std::string& initials);

    std::map<int, Guild> guilds;
    // Keyed by instance id and, for a guild hall, guild id.
    std::map<std::pair<int, int>, Ref<TownRoom>> towns;
    Messages mutes;

    // Called by sessions: the welcome after connecting, the reply to a request, and the end of a session.
    Message welcome(const Session& session, const Message& wish) const;
    void answer(Session& session, const Message& request);
    void drop(Session& session);
    // Ends every connection.
    void hangUp();

private:
    class Gate;

    const Tables& _tables;
    Faults& _faults;
    Rules _rules;
    Accounts _accounts{*this};
    Payments _payments{_rules};
    // In the order of their ids.
    std::vector<std::unique_ptr<Player>> _players;
    std::vector<Ref<Gate>> _gates;
    std::vector<Ref<Session>> _sessions;
    mutable std::mt19937 _random;
};

}  // namespace world
