// Challenges to duels. Both sides are shown a challenge until one of them ends it or it runs out.
#include "localworld/families/Families.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Residents.h"
#include "localworld/rooms/TownRoom.h"
#include "runtime/time/Timer.h"
#include "server/CharacterConstants.h"
#include "server/PvPConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// A player's open challenge.
struct Challenge {
    // Null for none.
    Player* target = nullptr;
    // Owns the timer of the challenge.
    Ref<Object> clock;
};

void withdraw(Player& challenger) {
    const Challenge challenge = std::exchange(challenger.state<Challenge>(), {});
    if (!challenge.target)
        return;
    cancelCallbacks(challenge.clock.get());
    GameServer::tell(challenger, PVP_DALC, PvPCommand::DUEL_TARGET);
    GameServer::tell(*challenge.target, PVP_DALC, PvPCommand::DUEL_SOURCE);
}

// Null if nobody has challenged the player.
Player* challengerOf(const GameServer& server, const Player& player) {
    for (const auto& other : server.players())
        if (other->state<Challenge>().target == &player)
            return other.get();
    return nullptr;
}

void requireFree(const Player& player, int inBattle, int inDungeon) {
    if (player.fight)
        throw Refusal{inBattle};
    if (player.room && !dynamic_cast<TownRoom*>(player.room.get()))
        throw Refusal{inDungeon};
}

void requireBothFree(const Player& player, const Player& other) {
    if (!other.online())
        throw Refusal{ErrorCode::DUEL_TARGET_OFFLINE};
    requireFree(player, ErrorCode::DUEL_SELF_BATTLE, ErrorCode::DUEL_SELF_DUNGEON);
    requireFree(other, ErrorCode::DUEL_TARGET_BATTLE, ErrorCode::DUEL_TARGET_DUNGEON);
}

// A resident thinks for a moment and accepts; a player has half a minute.
void awaitAnswer(GameServer& server, Player& challenger, Player& target) {
    constexpr int THINKING = 2000, PATIENCE = 30000;
    const Challenge& challenge = challenger.state<Challenge>() = {&target, make<Object>()};
    Timers::after(target.resident ? THINKING : PATIENCE, challenge.clock.get(), [&server, &challenger, &target] {
        // One of the two may have become busy meanwhile.
        if (target.resident)
            attempt([&] { actToward(server, target, challenger, PVP_DALC, int(PvPCommand::DUEL_ACCEPT)); });
        withdraw(challenger);
    });
}

Message sendDuel(const Request& request) {
    Player &player = request.player(), &other = request.server.named(request);
    if (&player == &other)
        throw Refusal{ErrorCode::CANNOT_DUEL_YOURSELF};
    if (other.session && other.session->instance() != request.session.instance())
        throw Refusal{ErrorCode::DUEL_TARGET_ANOTHER_SERVER, idOf(other)};
    requireBothFree(player, other);
    // A beginner's client declines at once, and a player who has pressed DUEL would see nothing at all.
    const bool beginner = other.get(CHARACTER_LEVEL) < request.server.rules().firstLevel("pvp");
    if (!other.get(CHARACTER_DUEL_REQUESTS_ENABLED) || (beginner && !player.resident))
        throw Refusal{ErrorCode::DUEL_REQUESTS_DISABLED};
    if (player.state<Challenge>().target)
        throw Refusal{ErrorCode::ALREADY_HAVE_DUEL_TARGET};
    if (challengerOf(request.server, player))
        throw Refusal{ErrorCode::DUEL_SELF_ALREADY_DUELING};
    if (other.state<Challenge>().target || challengerOf(request.server, other))
        throw Refusal{ErrorCode::DUEL_TARGET_ALREADY_DUELING};
    awaitAnswer(request.server, player, other);
    GameServer::tell(player, PVP_DALC, PvPCommand::DUEL_TARGET, other.profile());
    GameServer::tell(other, PVP_DALC, PvPCommand::DUEL_SOURCE, player.profile());
    return {};
}

// Ends the challenge that the request answers, and returns who sent it.
Player& answerChallenge(const Request& request) {
    Player& challenger = request.server.named(request);
    if (challenger.state<Challenge>().target != &request.player())
        throw Refusal{ErrorCode::NO_DUEL_SOURCE};
    withdraw(challenger);
    return challenger;
}

Message declineDuel(const Request& request) {
    answerChallenge(request);
    return {};
}

Message acceptDuel(const Request& request) {
    GameServer& server = request.server;
    const Player &player = request.player(), &challenger = answerChallenge(request);
    requireBothFree(player, challenger);
    const Ref<Fight> duel = make<Fight>(server, Fight::DUEL, Message(), Fighter::party(server, challenger, {}),
                                        Fighter::party(server, player, {}));
    // After the answer.
    Timers::after(0, &request.session, [duel] { duel->start(); });
    return {};
}

Message cancelDuel(const Request& request) {
    if (!request.player().state<Challenge>().target)
        throw Refusal{ErrorCode::DONT_HAVE_DUEL_TARGET};
    withdraw(request.player());
    return {};
}

void endChallenges(GameServer& server, Player& player) {
    withdraw(player);
    if (Player* challenger = challengerOf(server, player))
        withdraw(*challenger);
}

const Feature DUELS({.logout = endChallenges});

constexpr Command COMMANDS[] = {
    {PvPCommand::DUEL_SEND, sendDuel},
    {PvPCommand::DUEL_ACCEPT, acceptDuel},
    {PvPCommand::DUEL_DECLINE, declineDuel},
    {PvPCommand::DUEL_CANCEL, cancelDuel},
};

}  // namespace

Commands duelCommands() {
    return COMMANDS;
}

}  // namespace world
