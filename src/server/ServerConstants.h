// The keys of the values that client and game server exchange, each with the type that its value has.
// Here stand those that many areas share, so a change rebuilds half the game. A new key goes to its area, whose header
// also has the commands: GUILD_POINTS and GuildCommand stand in GuildConstants.h. A key is part of the wire format: it
// is spelled exactly as the server spells it, and stands nowhere else. "also" marks a key that carries another type in
// some messages; as() gives the key for that type.
#pragma once

#include "runtime/net/Message.h"

namespace ServerConstants {

using IntKey = MessageKey<std::int32_t>;
using LongKey = MessageKey<std::int64_t>;
using RealKey = MessageKey<float>;
using BoolKey = MessageKey<bool>;
using StringKey = MessageKey<std::string>;
using BytesKey = MessageKey<Bytes>;
using IntsKey = MessageKey<std::vector<std::int32_t>>;
using LongsKey = MessageKey<std::vector<std::int64_t>>;
using BoolsKey = MessageKey<std::vector<bool>>;
using ObjectKey = MessageKey<Message>;
using ObjectsKey = MessageKey<Messages>;
// A key of the server that the client neither writes nor reads.
using UnusedKey = MessageKey<void>;

// Envelope: the request family id.
inline constexpr IntKey DALC_ID = "dal0";

// Server-wide values: the zone login's server time and server instance id, the dungeon-reconnect target, the testing
// flag of the character update, and the administrator's server statistics and switches.
inline constexpr StringKey SERVER_TIME = "serv0";
inline constexpr StringKey SERVER_ID = "serv1";
inline constexpr IntKey SERVER_THREAD_POOL = "serv2";
inline constexpr IntKey SERVER_BATTLES = "serv3";
inline constexpr IntKey SERVER_DUNGEONS = "serv4";
inline constexpr IntKey SERVER_USERS = "serv5";
inline constexpr IntKey SERVER_CHARACTERS = "serv6";
inline constexpr StringKey SERVER_RECONNECT_ID = "serv7";
inline constexpr StringKey SERVER_PROPERTIES = "serv8";
inline constexpr BoolKey SERVER_TESTING = "serv9";
inline constexpr LongKey SERVER_SHUTDOWN = "serv10";  // also a flag

// Envelope: the error code of a failed request.
inline constexpr IntKey ERROR_CODE = "err0";

// Envelope and generic arguments: the command number, and the update, cancel and confirm flags that several commands
// take.
inline constexpr IntKey ACTION_TYPE = "act0";
inline constexpr UnusedKey ACTION_OBJECT = "act1";
inline constexpr UnusedKey ACTION_OBJECTS = "act2";
inline constexpr UnusedKey ACTION_REQUEST = "act3";
inline constexpr BoolKey ACTION_UPDATE = "act4";
inline constexpr UnusedKey ACTION_NOTIFY = "act5";
inline constexpr BoolKey ACTION_CANCEL = "act6";
inline constexpr BoolKey ACTION_CONFIRM = "act7";

// Rooms and zones of the multiplayer server: the room id and zone id that the dungeon and town-room messages carry.
inline constexpr UnusedKey SERVER_ROOM_NAME = "roo0";
inline constexpr IntKey SERVER_ROOM_ID = "roo1";
inline constexpr UnusedKey SERVER_ZONE_NAME = "roo2";
inline constexpr IntKey SERVER_ZONE_ID = "roo3";

// The character that a request or a record is about.
inline constexpr IntKey CHARACTER_ID = "cha1";
inline constexpr StringKey CHARACTER_NAME = "cha2";

// Team rules of a piece of content.
inline constexpr IntKey TEAM_TYPE = "team0";
inline constexpr IntKey TEAM_SLOTS = "team1";
inline constexpr BoolKey TEAM_ALLOW_FAMILIARS = "team2";
inline constexpr BoolKey TEAM_ALLOW_FRIENDS = "team3";
inline constexpr BoolKey TEAM_ALLOW_GUILDMATES = "team4";
inline constexpr BoolKey TEAM_STAT_BALANCE = "team5";
inline constexpr IntKey TEAM_SIZE = "team6";

// Teammates of a team.
inline constexpr ObjectsKey TEAMMATES = "tmts0";
inline constexpr IntKey TEAMMATE_ID = "tmts1";
inline constexpr IntKey TEAMMATE_TYPE = "tmts2";

// Item stacks and item lists.
inline constexpr IntKey ITEM_ID = "ite0";
inline constexpr IntKey ITEM_TYPE = "ite1";
inline constexpr IntKey ITEM_QTY = "ite2";
inline constexpr ObjectsKey ITEM_LIST = "ite3";
inline constexpr ObjectKey ITEM_ADDED = "ite4";
inline constexpr ObjectKey ITEM_REMOVED = "ite5";
inline constexpr StringKey ITEM_DATA = "ite6";
inline constexpr LongKey ITEM_MILLISECONDS = "ite7";
inline constexpr IntKey ITEM_RESULT_ID = "ite8";
inline constexpr IntKey ITEM_RESULT_TYPE = "ite9";
inline constexpr IntKey ITEM_REWARD_ID = "ite10";
inline constexpr UnusedKey ITEM_REF_LIST = "ite11";

// Currency ids, costs and bonuses.
inline constexpr IntKey CURRENCY_ID = "curr0";
inline constexpr UnusedKey CURRENCY_TYPE = "curr1";
inline constexpr IntKey CURRENCY_COST = "curr2";
inline constexpr IntKey CURRENCY_BONUS_ID = "curr3";

}  // namespace ServerConstants

namespace wire = ServerConstants;
