// The game itself: who exists, who is connected, and what becomes of their requests.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <random>
#include <string>
#include <vector>

#include "localworld/Faults.h"
#include "localworld/game/Accounts.h"
#include "localworld/game/Brawl.h"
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

    // Opens a part of the world, and gives the port on which it listens.
    int open(const std::string& instance);

    const Rules& rules() const { return _rules; }
    Faults& faults() const { return _faults; }
    Accounts& accounts() { return _accounts; }
    Payments& payments() { return _payments; }
    const std::vector<std::unique_ptr<Player>>& players() const { return _players; }
    Player& addPlayer();
    // Nothing for nobody; in any case of letters.
    Player* find(int id) const;
    Player* find(const std::string& name) const;
    // The one whom a request names, by CHARACTER_ID or else by CHARACTER_NAME. Refused if there is nobody.
    Player& named(const Request& request) const;

    // To one who may be away, and to everybody who is here.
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

    // The tables and texts in a language.
    Message archive(const std::string& language) const;
    // Whether a client is given them when it connects, or has to ask.
    bool archiveAtOnce = true;

    // Lets somebody play. Elsewhere he is logged out.
    void enter(Session& session, Player& player);
    void leave(Session& session);
    Message loginRecord(Player& player);
    // For tests: called just before a login record is made.
    std::function<void(Player&)> beforeLogin;

    // From 0 to below the count; the same numbers for the same seed.
    int random(int count) const { return count > 0 ? int(_random() % unsigned(count)) : 0; }

    // Everybody by his level, as leaderboards show it.
    Messages ranking() const;
    // Some items that exist, for whatever is won or found.
    Items loot(int count) const;

    Guild& addGuild(const std::string& name, const std::string& initials);

    std::map<int, Guild> guilds;
    std::map<int, Brawl> brawls;
    // By their ids in the instance table, and the guild whose hall it is.
    std::map<std::pair<int, int>, Ref<TownRoom>> towns;
    Messages mutes;

    // What clients are told when they connect, and what they get for their requests.
    Message welcome(const Session& session, const Message& wish) const;
    void answer(Session& session, const Message& request);
    void drop(Session& session);
    // Ends every connection.
    void hangUp();

private:
    class Gate;

    const Tables& _tables;
    Faults& _faults;
    const Rules _rules;
    Accounts _accounts{*this};
    Payments _payments{_rules};
    std::vector<std::unique_ptr<Player>> _players;
    std::vector<Ref<Gate>> _gates;
    std::vector<Ref<Session>> _sessions;
    mutable std::mt19937 _random;
};

}  // namespace world
