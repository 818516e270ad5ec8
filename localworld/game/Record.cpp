#include "localworld/game/Record.h"

#include "localworld/Dates.h"
#include "localworld/game/Feature.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

struct PlayTime {
    // Up to when the seconds are counted; 0 while the player is away.
    std::time_t counted = 0;
};

void addToFigure(Player& player, LongKey figure, std::int64_t by) {
    player.put(figure, player.get(figure) + by);
}

void countPlayTime(Player& player, bool staying) {
    if (const std::time_t since = std::exchange(player.state<PlayTime>().counted, staying ? now() : 0))
        addToFigure(player, CHARACTER_LOGIN_SECONDS, std::max<std::int64_t>(0, now() - since));
}

IntKey figureOf(Fight::Type type, bool won) {
    switch (type) {
        case Fight::PVP:
            return won ? CHARACTER_PVP_WINS : CHARACTER_PVP_LOSSES;
        case Fight::DUEL:
            return won ? CHARACTER_DUEL_WINS : CHARACTER_DUEL_LOSSES;
        case Fight::GVG:
            return won ? CHARACTER_GVG_WINS : CHARACTER_GVG_LOSSES;
        default:
            return won ? CHARACTER_PVE_WINS : CHARACTER_PVE_LOSSES;
    }
}

const Feature PLAY_TIME({.login = [](GameServer&, Player& player, Message&) { countPlayTime(player, true); },
                         .logout = [](GameServer&, Player& player) { countPlayTime(player, false); }});

}  // namespace

void recordFight(Player& player, Fight::Type type, bool attacker, const Fight::Outcome& outcome) {
    countInRecord(player, figureOf(type, outcome.won));
    if (type == Fight::GAUNTLET && outcome.won)
        countInRecord(player, CHARACTER_GAUNTLETS_COMPLETED);
    for (const Fighter& fighter : outcome.fighters) {
        if (fighter.attacker != attacker) {
            addToFigure(player, CHARACTER_DAMAGE_GIVEN, fighter.damageTaken);
            countInRecord(player, CHARACTER_ENEMIES_KILLED, outcome.won || !fighter.alive());
        } else {
            addToFigure(player, CHARACTER_DAMAGE_RECEIVED, fighter.damageTaken);
            addToFigure(player, CHARACTER_HEALING_GIVEN, fighter.healingTaken);
            addToFigure(player, CHARACTER_HEALING_RECEIVED,
                        fighter.controller == player.id() ? fighter.healingTaken : 0);
        }
    }
}

Message recordOf(Player& player) {
    countPlayTime(player, true);
    Message all;
    for (IntKey key : {CHARACTER_PVE_WINS, CHARACTER_PVE_LOSSES, CHARACTER_PVP_WINS, CHARACTER_PVP_LOSSES,
                       CHARACTER_DUNGEONS_COMPLETED, CHARACTER_RAIDS_COMPLETED, CHARACTER_CONSUMABLES_USED,
                       CHARACTER_ENEMIES_KILLED, CHARACTER_DUEL_WINS, CHARACTER_DUEL_LOSSES, CHARACTER_GVG_WINS,
                       CHARACTER_GVG_LOSSES, CHARACTER_GAUNTLETS_COMPLETED, CHARACTER_RIFTS_COMPLETED})
        all.put(key, player.get(key));
    for (LongKey key : {CHARACTER_DAMAGE_GIVEN, CHARACTER_DAMAGE_RECEIVED, CHARACTER_HEALING_GIVEN,
                        CHARACTER_HEALING_RECEIVED, CHARACTER_LOGIN_SECONDS})
        all.put(key, player.get(key));
    return all;
}

}  // namespace world
