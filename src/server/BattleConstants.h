// Battles, and the choices of players in them.
#pragma once

#include "server/ServerConstants.h"

// Numbers what a player can ask of a battle and names the fields in which battle data travels.
// What happens in the battle is told through the queue's BattleAction records, which have their
// own numbering. So 6 is ORDER here but ABILITY in a record, and as scoped enums the two can't be
// mixed without a cast. The type of each key constant states the shape of its value.
enum class BattleCommand : int {
    QUEUE = 1,
    ABILITY = 2,
    CONSUMABLE = 3,
    RESULTS = 4,
    AUTO = 5,
    ORDER = 6,
    QUIT = 7,
    CAPTURE_ACCEPT = 8,
    CAPTURE_DECLINE = 9,
    USE_DAMAGE_GAIN = 10
};

namespace ServerConstants {

// Battles: the battle, its entities, its action queue, abilities and their effects, teams and results.
inline constexpr IntKey BATTLE_ID = "bat0";
inline constexpr IntKey BATTLE_TYPE = "bat1";
// One key serves two shapes, so the message at hand decides how to read it; the constant's type
// covers the objects alone.
inline constexpr ObjectsKey BATTLE_ENTITIES = "bat2";  // also ints
inline constexpr ObjectsKey BATTLE_QUEUE = "bat3";
inline constexpr IntKey BATTLE_DELAY = "bat4";
inline constexpr IntKey BATTLE_ENTITY_ID = "bat5";
inline constexpr IntKey BATTLE_ENTITY_TYPE = "bat6";
inline constexpr IntKey BATTLE_ENTITY_INDEX = "bat7";
inline constexpr IntKey BATTLE_ENTITY_POWER = "bat8";
inline constexpr IntKey BATTLE_ENTITY_STAMINA = "bat9";
inline constexpr IntKey BATTLE_ENTITY_AGILITY = "bat10";
// Health comes as current, total and change, and the shield has its own three at bat51 to bat53,
// so a hit on both can be told without mixing them.
inline constexpr IntKey BATTLE_ENTITY_HEALTH_CURRENT = "bat11";
inline constexpr IntKey BATTLE_ENTITY_HEALTH_TOTAL = "bat12";
inline constexpr IntKey BATTLE_ENTITY_HEALTH_CHANGE = "bat13";
inline constexpr BoolKey BATTLE_ENTITY_ATTACKER = "bat14";
// A long, as is BATTLE_ENTITY_TIME_ELAPSED, while BATTLE_DELAY is an int, so each has to be read
// with its own width.
inline constexpr LongKey BATTLE_ENTITY_COOLDOWN = "bat15";
inline constexpr IntKey BATTLE_ENTITY_VALUE = "bat16";
inline constexpr BoolKey BATTLE_BLOCK = "bat17";
inline constexpr BoolKey BATTLE_EVADE = "bat18";
inline constexpr BoolKey BATTLE_CRIT = "bat19";
inline constexpr BoolKey BATTLE_REPLAY = "bat20";
// Points at an entity by index rather than by id, as BATTLE_ENTITY_ORIGIN_INDEX does.
inline constexpr IntKey BATTLE_ENTITY_TARGET_INDEX = "bat21";
inline constexpr IntKey BATTLE_ABILITY_ID = "bat22";
inline constexpr IntKey BATTLE_ACTION_ID = "bat23";
inline constexpr UnusedKey BATTLE_TRIGGER_ID = "bat24";
inline constexpr BoolKey BATTLE_ENTITY_DEATH = "bat25";
inline constexpr BoolKey BATTLE_DISABLED = "bat26";
// The plural holds a list of plain ids, BATTLE_ABILITY_ID a single id and BATTLE_ABILITY_DATA_LIST
// whole objects. The names are close, but the shapes can't stand in for each other.
inline constexpr IntsKey BATTLE_ABILITY_IDS = "bat27";
inline constexpr IntKey BATTLE_ENTITY_CONTROLLER = "bat28";
inline constexpr BoolKey BATTLE_ACTIVE = "bat29";
inline constexpr IntKey BATTLE_ENTITY_METER = "bat30";
inline constexpr BoolKey BATTLE_ABILITY_PROC = "bat31";
inline constexpr IntKey BATTLE_ENTITY_CONSUMABLES = "bat32";
inline constexpr BoolKey BATTLE_ENTITY_CAPTURE_ENABLED = "bat33";
inline constexpr BoolKey BATTLE_ENTITY_CAPTURE_SUCCESS = "bat34";
inline constexpr IntKey BATTLE_ENTITY_CAPTURE_FAMILIAR_ID = "bat35";
inline constexpr UnusedKey BATTLE_ENTITY_CAPTURE_CURRENCY_ID = "bat36";
inline constexpr BoolKey BATTLE_BOSS = "bat37";
inline constexpr LongKey BATTLE_ENTITY_TIME_ELAPSED = "bat38";
inline constexpr BoolKey BATTLE_ALLOW_SWITCH = "bat39";
inline constexpr BoolKey BATTLE_DEFLECT = "bat40";
inline constexpr IntKey BATTLE_ENTITY_ORIGIN_INDEX = "bat41";
// Attacker and defender each have an object of their own, so bat45 and bat46 can serve either team
// without naming the side.
inline constexpr ObjectKey BATTLE_TEAM_ATTACKER_DATA = "bat42";
inline constexpr ObjectKey BATTLE_TEAM_DEFENDER_DATA = "bat43";
inline constexpr BoolKey BATTLE_TEAM_ATTACKER = "bat44";
inline constexpr IntKey BATTLE_TEAM_POOL_CURRENT = "bat45";
inline constexpr IntKey BATTLE_TEAM_POOL_TOTAL = "bat46";
inline constexpr BoolKey BATTLE_VICTORY = "bat47";
inline constexpr BoolKey BATTLE_BONUS = "bat48";
inline constexpr BoolKey BATTLE_REDUCE = "bat49";
inline constexpr BoolKey BATTLE_REDIRECT = "bat50";
inline constexpr IntKey BATTLE_ENTITY_SHIELD_CURRENT = "bat51";
inline constexpr IntKey BATTLE_ENTITY_SHIELD_TOTAL = "bat52";
inline constexpr IntKey BATTLE_ENTITY_SHIELD_CHANGE = "bat53";
inline constexpr BoolKey BATTLE_ABSORB = "bat54";
inline constexpr BoolKey BATTLE_DOUBLE_HIT = "bat55";
inline constexpr IntKey BATTLE_ENTITY_DAMAGE_GAINED = "bat56";
inline constexpr BoolKey BATTLE_USE_DAMAGE_GAIN = "bat57";
inline constexpr UnusedKey BATTLE_ABILITY_DATA = "bat58";
inline constexpr ObjectsKey BATTLE_ABILITY_DATA_LIST = "bat59";
inline constexpr IntKey BATTLE_ABILITY_USES = "bat60";
// The one fractional value among the battle keys; taken as an int, 0.25 would become 0.
inline constexpr RealKey BATTLE_CHANGE_PERC = "bat61";
inline constexpr BoolKey BATTLE_TURN_COMPLETED = "bat62";

// Results of the developer's battle test.
inline constexpr IntKey BATTLE_RESULTS_BATTLES = "batr1";
// Damage comes as a before and after pair for each direction, dealt and received. The prefix batr
// keeps these texts apart from the battle's own: batr2 is this field, bat2 the list of entities.
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_DEALT_BEFORE = "batr2";
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_DEALT_AFTER = "batr3";
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_RECEIVED_BEFORE = "batr4";
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_RECEIVED_AFTER = "batr5";

}  // namespace ServerConstants
