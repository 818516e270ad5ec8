// The key of every value that client and game server exchange, with the type that the value has.
// It is part of the wire format: a key is spelled exactly as the server spells it, and stands nowhere else.
// "also" marks a key that carries another type in some messages; as() gives the key for that type.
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

// Notifications: their type and data text, and the instance flag of the administrator's messages and switches.
inline constexpr IntKey NOTIFICATION_TYPE = "not0";
inline constexpr StringKey NOTIFICATION_DATA = "not1";
inline constexpr BoolKey NOTIFICATION_INSTANCE = "not2";

// Rooms and zones of the multiplayer server: the room id and zone id that the dungeon and town-room messages carry.
inline constexpr UnusedKey SERVER_ROOM_NAME = "roo0";
inline constexpr IntKey SERVER_ROOM_ID = "roo1";
inline constexpr UnusedKey SERVER_ZONE_NAME = "roo2";
inline constexpr IntKey SERVER_ZONE_ID = "roo3";

// User accounts: login names, passwords, platforms, ids, tokens, online state, device system, language and address.
inline constexpr StringKey USER_NAME = "use0";
inline constexpr StringKey USER_PASSWORD = "use1";
inline constexpr IntKey USER_PLATFORM = "use2";
inline constexpr StringKey USER_ID = "use3";
inline constexpr StringKey USER_TOKEN = "use4";
inline constexpr BoolKey USER_ONLINE = "use5";
inline constexpr ObjectsKey USERS = "use6";
inline constexpr StringKey USER_SYSTEM = "use7";
inline constexpr StringKey USER_LANGUAGE = "use8";
inline constexpr StringKey USER_IP_ADDRESS = "use9";
inline constexpr UnusedKey USER_ACTIVE = "use10";
inline constexpr UnusedKey USER_CURRENCY = "use11";

// The character record, its settings and its counters, the statistics shown in profiles, lists of character ids, and
// the channel name of the login.
inline constexpr UnusedKey CHARACTER_USERNAME = "cha0";
inline constexpr IntKey CHARACTER_ID = "cha1";
inline constexpr StringKey CHARACTER_NAME = "cha2";
inline constexpr StringKey CHARACTER_EMAIL = "cha3";
inline constexpr IntKey CHARACTER_LEVEL = "cha4";
inline constexpr LongKey CHARACTER_EXP = "cha5";
inline constexpr IntKey CHARACTER_POWER = "cha6";
inline constexpr IntKey CHARACTER_STAMINA = "cha7";
inline constexpr IntKey CHARACTER_AGILITY = "cha8";
inline constexpr IntKey CHARACTER_GOLD = "cha9";
inline constexpr IntKey CHARACTER_CREDITS = "cha10";
inline constexpr BoolsKey CHARACTER_TUTORIAL = "cha11";
inline constexpr StringKey CHARACTER_GENDER = "cha12";  // also a flag
inline constexpr ObjectsKey CHARACTER_FRIENDS = "cha13";
inline constexpr ObjectsKey CHARACTER_REQUESTS = "cha14";
inline constexpr BoolKey CHARACTER_ADMIN = "cha15";
inline constexpr ObjectsKey CHARACTER_INVENTORY = "cha16";
inline constexpr IntsKey CHARACTER_EQUIPMENT = "cha17";
inline constexpr IntKey CHARACTER_POINTS = "cha19";
inline constexpr IntKey CHARACTER_HAIR = "cha20";
inline constexpr IntKey CHARACTER_HAIR_COLOR = "cha21";
inline constexpr IntKey CHARACTER_SKIN_COLOR = "cha22";
inline constexpr ObjectsKey CHARACTER_ZONES = "cha23";
inline constexpr IntKey CHARACTER_ZONE_ID = "cha24";
inline constexpr IntKey CHARACTER_DAILY_ID = "cha25";
inline constexpr StringKey CHARACTER_DAILY_DATE = "cha26";
inline constexpr IntKey CHARACTER_ENERGY = "cha27";
inline constexpr LongKey CHARACTER_ENERGY_MILLISECONDS = "cha28";
inline constexpr IntKey CHARACTER_TICKETS = "cha29";
inline constexpr LongKey CHARACTER_TICKETS_MILLISECONDS = "cha30";
inline constexpr IntKey CHARACTER_PLATFORM = "cha31";
inline constexpr BoolKey CHARACTER_AUTO_PILOT = "cha32";
inline constexpr ObjectsKey CHARACTER_CONSUMABLE_MODIFIERS = "cha33";
inline constexpr BoolKey CHARACTER_MODERATOR = "cha34";
inline constexpr BoolKey CHARACTER_CHAT_ENABLED = "cha35";
inline constexpr IntKey CHARACTER_CHAT_CHANNEL = "cha36";
inline constexpr ObjectsKey CHARACTER_CHAT_IGNORES = "cha37";
inline constexpr LongKey CHARACTER_CHAT_MUTE_TIME = "cha38";  // also an int
inline constexpr IntKey CHARACTER_CHAT_MUTE_REASON = "cha39";
inline constexpr BoolKey CHARACTER_FRIEND_REQUESTS_ENABLED = "cha40";
inline constexpr IntKey CHARACTER_SHOP_ROTATION_ID = "cha41";
inline constexpr LongKey CHARACTER_SHOP_ROTATION_MILLISECONDS = "cha42";
// How long the player has been away, 0 while online. For the time played see CHARACTER_LOGIN_SECONDS.
inline constexpr LongKey CHARACTER_LOGIN_MILLISECONDS = "cha44";
inline constexpr IntsKey CHARACTER_IDS = "cha45";
inline constexpr UnusedKey CHARACTER_FRIEND_ID = "cha46";
inline constexpr UnusedKey CHARACTER_SOURCE_ID = "cha47";
inline constexpr BoolKey CHARACTER_SHOW_HELM = "cha48";
inline constexpr IntKey CHARACTER_CHAT_MUTES = "cha49";
inline constexpr IntKey CHARACTER_PVE_WINS = "cha50";
inline constexpr IntKey CHARACTER_PVE_LOSSES = "cha51";
inline constexpr IntKey CHARACTER_PVP_WINS = "cha52";
inline constexpr IntKey CHARACTER_PVP_LOSSES = "cha53";
inline constexpr IntKey CHARACTER_DUNGEONS_COMPLETED = "cha54";
inline constexpr IntKey CHARACTER_RAIDS_COMPLETED = "cha55";
inline constexpr LongKey CHARACTER_DAMAGE_GIVEN = "cha56";
inline constexpr LongKey CHARACTER_DAMAGE_RECEIVED = "cha57";
inline constexpr LongKey CHARACTER_HEALING_GIVEN = "cha58";
inline constexpr LongKey CHARACTER_HEALING_RECEIVED = "cha59";
inline constexpr IntKey CHARACTER_CONSUMABLES_USED = "cha60";
inline constexpr IntKey CHARACTER_ENEMIES_KILLED = "cha61";
inline constexpr ObjectsKey CHARACTER_TEAMS = "cha62";
// The time played in all.
inline constexpr LongKey CHARACTER_LOGIN_SECONDS = "cha63";
inline constexpr IntsKey CHARACTER_COSMETICS = "cha64";
inline constexpr LongKey CHARACTER_AD_MILLISECONDS = "cha65";  // also an int
inline constexpr ObjectKey CHARACTER_AD_ITEM = "cha66";
inline constexpr IntKey CHARACTER_SHARDS = "cha67";
inline constexpr LongKey CHARACTER_SHARDS_MILLISECONDS = "cha68";
inline constexpr IntKey CHARACTER_DUEL_WINS = "cha69";
inline constexpr IntKey CHARACTER_DUEL_LOSSES = "cha70";
inline constexpr IntKey CHARACTER_TOKENS = "cha71";
inline constexpr LongKey CHARACTER_TOKENS_MILLISECONDS = "cha72";
inline constexpr BoolKey CHARACTER_CHAT_MUTED = "cha73";
inline constexpr IntsKey CHARACTER_PLATFORMS = "cha74";
inline constexpr StringKey CHARACTER_NBP_DATE = "cha75";
inline constexpr StringKey CHARACTER_CREATE_DATE = "cha76";
inline constexpr StringKey CHARACTER_LOGIN_DATE = "cha77";
inline constexpr IntKey CHARACTER_CREDITS_PURCHASED = "cha78";
inline constexpr IntKey CHARACTER_CREDITS_SPENT = "cha79";
inline constexpr IntKey CHARACTER_DOLLARS_SPENT = "cha80";
inline constexpr UnusedKey CHARACTER_TARGET_ID = "cha81";
inline constexpr BoolKey CHARACTER_DUEL_REQUESTS_ENABLED = "cha82";
inline constexpr IntKey CHARACTER_BADGES = "cha83";
inline constexpr LongKey CHARACTER_BADGES_MILLISECONDS = "cha84";
inline constexpr IntKey CHARACTER_GVG_WINS = "cha85";
inline constexpr IntKey CHARACTER_GVG_LOSSES = "cha86";
inline constexpr IntKey CHARACTER_GAUNTLETS_COMPLETED = "cha87";
inline constexpr IntKey CHARACTER_RIFTS_COMPLETED = "cha88";
inline constexpr UnusedKey CHARACTER_STATS = "cha89";
inline constexpr UnusedKey CHARACTER_INVASIONS_COMPLETED = "cha90";
inline constexpr LongKey CHARACTER_UPDATE_MILLISECONDS = "cha91";
inline constexpr BoolKey CHARACTER_BANNED = "cha92";
inline constexpr BoolKey CHARACTER_SHOW_MOUNT = "cha93";
inline constexpr IntKey CHARACTER_ZONE_COMPLETED = "cha94";
inline constexpr ObjectsKey CHARACTER_LOCKED_ITEMS = "cha95";
inline constexpr StringKey CHARACTER_DAILY_FISHING_DATE = "cha96";
inline constexpr StringKey CHARACTER_CHANNEL_NAME = "cha1001";

// Rune slots and their remembered contents.
inline constexpr IntsKey RUNE_SLOTS = "run0";
inline constexpr ObjectsKey RUNE_SLOTS_MEMORY = "run1";
inline constexpr IntKey RUNE_SLOT_ID = "run2";
inline constexpr IntsKey RUNE_SLOT_MEMORY_IDS = "run3";

// Enchants: owned enchants, their stats, modifiers, slots and rerolls.
inline constexpr ObjectKey ENCHANTS = "ench0";
inline constexpr LongKey ENCHANT_UID = "ench1";
inline constexpr IntKey ENCHANT_ID = "ench2";
inline constexpr IntKey ENCHANT_POWER = "ench3";
inline constexpr IntKey ENCHANT_STAMINA = "ench4";
inline constexpr IntKey ENCHANT_AGILITY = "ench5";
inline constexpr IntsKey ENCHANT_MODIFIERS = "ench6";
inline constexpr ObjectsKey ENCHANT_LIST = "ench7";
inline constexpr LongsKey ENCHANT_SLOTS = "ench8";
inline constexpr IntKey ENCHANT_SLOT = "ench9";
inline constexpr IntKey ENCHANT_REROLLS = "ench10";

// Mounts: owned mounts, their rank, rerolls, stat multipliers, modifiers and look.
inline constexpr ObjectKey MOUNTS = "moun0";
inline constexpr LongKey MOUNT_UID = "moun1";
inline constexpr IntKey MOUNT_ID = "moun2";
inline constexpr ObjectsKey MOUNT_LIST = "moun3";
inline constexpr IntKey MOUNT_RANK = "moun4";
inline constexpr IntKey MOUNT_REROLLS = "moun5";
inline constexpr LongKey MOUNT_EQUIPPED = "moun6";
inline constexpr RealKey MOUNT_POWER_MULT = "moun7";
inline constexpr RealKey MOUNT_STAMINA_MULT = "moun8";
inline constexpr RealKey MOUNT_AGILITY_MULT = "moun9";
inline constexpr IntsKey MOUNT_MODIFIERS = "moun10";
inline constexpr IntKey MOUNT_COSMETIC = "moun11";

// Guilds: membership, names, ranks and permissions, members, level and experience, honour and points, perks, the guild
// hall and the guild message.
inline constexpr IntKey GUILD_ID = "gui0";
inline constexpr IntKey GUILD_RANK = "gui1";
inline constexpr StringKey GUILD_NAME = "gui2";
inline constexpr StringKey GUILD_INITIALS = "gui3";
inline constexpr BoolsKey GUILD_PERMISSIONS = "gui4";  // also objects
inline constexpr ObjectsKey GUILD_MEMBERS = "gui5";    // also an int
inline constexpr UnusedKey GUILD_CHAT = "gui6";
inline constexpr IntKey GUILD_LEVEL = "gui7";
inline constexpr LongKey GUILD_EXP = "gui8";
inline constexpr ObjectsKey GUILD_LIST = "gui9";
inline constexpr IntKey GUILD_HONOR = "gui10";
inline constexpr BoolsKey GUILD_RANK_PERMISSIONS = "gui11";
inline constexpr IntsKey GUILD_HALL_COSMETICS = "gui12";
inline constexpr IntKey GUILD_HALL_THRONE = "gui13";
inline constexpr IntKey GUILD_POINTS = "gui14";
inline constexpr IntsKey GUILD_PERKS = "gui15";
inline constexpr IntKey GUILD_PERK_ID = "gui16";
inline constexpr IntKey GUILD_HALL_LEFT_ROOM = "gui17";
inline constexpr IntKey GUILD_HALL_RIGHT_ROOM = "gui18";
inline constexpr StringKey GUILD_MESSAGE = "gui19";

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

// Daily quests.
inline constexpr ObjectsKey DAILY_QUESTS = "dail0";
inline constexpr IntKey DAILY_QUEST_ID = "dail1";
inline constexpr IntKey DAILY_QUEST_PROGRESS = "dail2";
inline constexpr BoolKey DAILY_QUEST_COMPLETED = "dail3";
inline constexpr BoolKey DAILY_QUEST_LOOTED = "dail4";

// Player level changes.
inline constexpr UnusedKey PLAYER_LEVEL_ADDED = "pla0";
inline constexpr UnusedKey PLAYER_LEVEL_REMOVED = "pla1";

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

// Familiars of the familiar stable.
inline constexpr ObjectsKey FAMILIARS = "fam0";
inline constexpr IntKey FAMILIAR_ID = "fam1";
inline constexpr IntKey FAMILIAR_QTY = "fam2";

// Currency ids, costs and bonuses.
inline constexpr IntKey CURRENCY_ID = "curr0";
inline constexpr UnusedKey CURRENCY_TYPE = "curr1";
inline constexpr IntKey CURRENCY_COST = "curr2";
inline constexpr IntKey CURRENCY_BONUS_ID = "curr3";

// Crafting.
inline constexpr IntKey CRAFT_ID = "cra0";

// Chat messages, logs and mutes.
inline constexpr StringKey CHAT_MESSAGE = "chat0";
inline constexpr UnusedKey CHAT_PLAYER_NAME = "chat1";
inline constexpr UnusedKey CHAT_PLAYER_CHAR_ID = "chat2";
inline constexpr ObjectsKey CHAT_LIST = "chat3";
inline constexpr IntKey CHAT_SENDER = "chat4";
inline constexpr IntKey CHAT_RECEIVER = "chat5";
inline constexpr StringKey CHAT_LOG = "chat6";  // also bytes
inline constexpr ObjectsKey CHAT_MUTES = "chat7";
inline constexpr IntKey CHAT_MUTE_ID = "chat8";
inline constexpr StringKey CHAT_MUTE_DATE = "chat9";
inline constexpr IntKey CHAT_MUTE_CHARACTER_ID = "chat10";
inline constexpr StringKey CHAT_MUTE_CHARACTER_NAME = "chat11";
inline constexpr IntKey CHAT_MUTE_MODERATOR_ID = "chat12";
inline constexpr StringKey CHAT_MUTE_MODERATOR_NAME = "chat13";
inline constexpr IntKey CHAT_MUTE_DURATION = "chat14";
inline constexpr IntKey CHAT_MUTE_REASON = "chat15";
inline constexpr IntKey CHAT_MUTE_LIMIT = "chat16";

// Battles: the battle, its entities, its action queue, abilities and their effects, teams and results.
inline constexpr IntKey BATTLE_ID = "bat0";
inline constexpr IntKey BATTLE_TYPE = "bat1";
inline constexpr ObjectsKey BATTLE_ENTITIES = "bat2";  // also ints
inline constexpr ObjectsKey BATTLE_QUEUE = "bat3";
inline constexpr IntKey BATTLE_DELAY = "bat4";
inline constexpr IntKey BATTLE_ENTITY_ID = "bat5";
inline constexpr IntKey BATTLE_ENTITY_TYPE = "bat6";
inline constexpr IntKey BATTLE_ENTITY_INDEX = "bat7";
inline constexpr IntKey BATTLE_ENTITY_POWER = "bat8";
inline constexpr IntKey BATTLE_ENTITY_STAMINA = "bat9";
inline constexpr IntKey BATTLE_ENTITY_AGILITY = "bat10";
inline constexpr IntKey BATTLE_ENTITY_HEALTH_CURRENT = "bat11";
inline constexpr IntKey BATTLE_ENTITY_HEALTH_TOTAL = "bat12";
inline constexpr IntKey BATTLE_ENTITY_HEALTH_CHANGE = "bat13";
inline constexpr BoolKey BATTLE_ENTITY_ATTACKER = "bat14";
inline constexpr LongKey BATTLE_ENTITY_COOLDOWN = "bat15";
inline constexpr IntKey BATTLE_ENTITY_VALUE = "bat16";
inline constexpr BoolKey BATTLE_BLOCK = "bat17";
inline constexpr BoolKey BATTLE_EVADE = "bat18";
inline constexpr BoolKey BATTLE_CRIT = "bat19";
inline constexpr BoolKey BATTLE_REPLAY = "bat20";
inline constexpr IntKey BATTLE_ENTITY_TARGET_INDEX = "bat21";
inline constexpr IntKey BATTLE_ABILITY_ID = "bat22";
inline constexpr IntKey BATTLE_ACTION_ID = "bat23";
inline constexpr UnusedKey BATTLE_TRIGGER_ID = "bat24";
inline constexpr BoolKey BATTLE_ENTITY_DEATH = "bat25";
inline constexpr BoolKey BATTLE_DISABLED = "bat26";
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
inline constexpr RealKey BATTLE_CHANGE_PERC = "bat61";
inline constexpr BoolKey BATTLE_TURN_COMPLETED = "bat62";

// Results of the developer's battle test.
inline constexpr IntKey BATTLE_RESULTS_BATTLES = "batr1";
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_DEALT_BEFORE = "batr2";
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_DEALT_AFTER = "batr3";
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_RECEIVED_BEFORE = "batr4";
inline constexpr IntKey BATTLE_RESULTS_DAMAGE_RECEIVED_AFTER = "batr5";

// Dungeon runs: the node grid, players, objects and entities of a run.
inline constexpr ObjectsKey DUNGEON_NODES = "dun0";
inline constexpr IntKey DUNGEON_NODE_ROW = "dun1";
inline constexpr IntKey DUNGEON_NODE_COLUMN = "dun2";
inline constexpr BoolKey DUNGEON_NODE_UP = "dun3";
inline constexpr BoolKey DUNGEON_NODE_DOWN = "dun4";
inline constexpr BoolKey DUNGEON_NODE_LEFT = "dun5";
inline constexpr BoolKey DUNGEON_NODE_RIGHT = "dun6";
inline constexpr ObjectsKey DUNGEON_PLAYERS = "dun7";
inline constexpr IntKey DUNGEON_PLAYER_CHARID = "dun8";
inline constexpr IntKey DUNGEON_PLAYER_ROW = "dun9";
inline constexpr IntKey DUNGEON_PLAYER_COLUMN = "dun10";
inline constexpr IntKey DUNGEON_ROWS = "dun11";     // also ints
inline constexpr IntKey DUNGEON_COLUMNS = "dun12";  // also ints
inline constexpr IntKey DUNGEON_OBJECT_ID = "dun13";
inline constexpr IntKey DUNGEON_OBJECT_TYPE = "dun14";
inline constexpr IntKey DUNGEON_ID = "dun15";
inline constexpr IntKey DUNGEON_TYPE = "dun16";
inline constexpr ObjectsKey DUNGEON_ENTITIES = "dun17";  // also ints
inline constexpr IntKey DUNGEON_ENTITY_INDEX = "dun18";
inline constexpr IntKey DUNGEON_ENTITY_ID = "dun19";
inline constexpr IntKey DUNGEON_ENTITY_TYPE = "dun20";
inline constexpr IntKey DUNGEON_ENTITY_POWER = "dun21";
inline constexpr IntKey DUNGEON_ENTITY_STAMINA = "dun22";
inline constexpr IntKey DUNGEON_ENTITY_AGILITY = "dun23";
inline constexpr IntKey DUNGEON_ENTITY_HEALTH_CURRENT = "dun24";
inline constexpr IntKey DUNGEON_ENTITY_HEALTH_TOTAL = "dun25";
inline constexpr IntKey DUNGEON_ENTITY_CONSUMABLES = "dun26";
inline constexpr BoolKey DUNGEON_DISPLAY = "dun27";
inline constexpr BoolKey DUNGEON_NODE_EMPTY = "dun28";
inline constexpr BoolKey DUNGEON_DISABLED = "dun29";
inline constexpr IntKey DUNGEON_ENTITY_METER = "dun30";
inline constexpr BoolKey DUNGEON_NODE_SEEN = "dun31";
inline constexpr BoolKey DUNGEON_OBJECT_USED = "dun32";
inline constexpr IntKey DUNGEON_ENTITY_SHIELD_CURRENT = "dun33";
inline constexpr IntKey DUNGEON_ENTITY_SHIELD_TOTAL = "dun34";

// The administrator's statistics switch.
inline constexpr BoolKey STATISTICS_DISABLED = "sta0";

// Zones: zone, node, difficulty and node completions.
inline constexpr IntKey ZONE_ID = "zon0";
inline constexpr IntKey ZONE_NODE_ID = "zon1";
inline constexpr IntKey ZONE_DIFFICULTY = "zon2";
inline constexpr IntsKey ZONE_NODE_COMPLETES = "zon3";

// Non-player characters.
inline constexpr IntsKey NPCS = "npc0";
inline constexpr UnusedKey NPC_ID = "npc1";

// Raids.
inline constexpr IntKey RAID_ID = "rai0";
// The server reads it under the key of ZONE_NODE_ID. No message has both.
inline constexpr IntKey RAID_DIFFICULTY = ZONE_NODE_ID;

// Town rooms: room id, players, tiles, speed, transition and facing.
inline constexpr IntKey INSTANCE_ID = "ins0";
inline constexpr ObjectsKey INSTANCE_PLAYERS = "ins1";
inline constexpr IntKey INSTANCE_TILE_ID = "ins2";
inline constexpr RealKey INSTANCE_SPEED_MULT = "ins3";
inline constexpr BoolKey INSTANCE_TRANSITION = "ins4";
inline constexpr BoolKey INSTANCE_FLIPPED = "ins5";

// Fishing: gear, cast distance, state, catch and weight.
inline constexpr IntKey FISHING_ROD_ID = "fis0";
inline constexpr IntKey FISHING_BOBBER_ID = "fis1";
inline constexpr IntKey FISHING_BAIT_ID = "fis2";
inline constexpr IntKey FISHING_DISTANCE = "fis3";
inline constexpr IntKey FISHING_STATE = "fis4";
inline constexpr IntKey FISHING_ITEM_ID = "fis5";
inline constexpr IntKey FISHING_CHANCE_ID = "fis6";
inline constexpr BoolKey FISHING_SUCCESS = "fis7";
inline constexpr IntKey FISHING_WEIGHT = "fis8";

// Leaderboards.
inline constexpr IntKey LEADERBOARD_ID = "lea0";
inline constexpr IntKey LEADERBOARD_TYPE = "lea1";
inline constexpr IntKey LEADERBOARD_RANK = "lea2";
inline constexpr IntKey LEADERBOARD_VALUE = "lea3";
inline constexpr ObjectsKey LEADERBOARD_LIST = "lea4";
inline constexpr IntKey LEADERBOARD_DATA_ID = "lea5";
inline constexpr IntKey LEADERBOARD_DATA_TYPE = "lea6";
inline constexpr StringKey LEADERBOARD_DATA_NAME = "lea7";

// Timed events: rank, points, history, targets, dates, type, difficulty and the guild's rank and points.
inline constexpr IntKey EVENT_ID = "eve0";
inline constexpr IntKey EVENT_RANK = "eve1";
inline constexpr IntKey EVENT_POINTS = "eve2";
inline constexpr ObjectsKey EVENT_HISTORY = "eve3";
inline constexpr IntKey EVENT_HISTORY_ID = "eve4";
inline constexpr IntKey EVENT_POINTS_WIN = "eve5";
inline constexpr IntKey EVENT_POINTS_LOSE = "eve6";
inline constexpr ObjectsKey EVENT_TARGETS = "eve7";
inline constexpr StringKey EVENT_DATE = "eve8";
inline constexpr IntKey EVENT_TYPE = "eve9";
inline constexpr IntKey EVENT_HIGHEST = "eve10";
inline constexpr IntKey EVENT_DIFFICULTY = "eve11";
inline constexpr IntKey EVENT_GUILD_RANK = "eve12";
inline constexpr IntKey EVENT_GUILD_POINTS = "eve13";
inline constexpr UnusedKey EVENT_ALTERNATE = "eve14";

// The player-versus-player event record of the character.
inline constexpr UnusedKey PVP_EVENT_ID = "pvp0";
inline constexpr IntKey PVP_EVENT_LOOT_ID = "pvp1";
inline constexpr ObjectKey PVP_EVENT_DATA = "pvp2";

// The rift event record of the character.
inline constexpr UnusedKey RIFT_EVENT_ID = "rif0";
inline constexpr IntKey RIFT_EVENT_LOOT_ID = "rif1";

// The gauntlet event record of the character.
inline constexpr UnusedKey GAUNTLET_EVENT_ID = "gau0";
inline constexpr IntKey GAUNTLET_EVENT_LOOT_ID = "gau1";

// The guild-versus-guild event record of the character.
inline constexpr UnusedKey GVG_EVENT_ID = "gvg0";
inline constexpr IntKey GVG_EVENT_LOOT_ID = "gvg1";

// The invasion event record of the character.
inline constexpr UnusedKey INVASION_EVENT_ID = "inv0";
inline constexpr IntKey INVASION_EVENT_LOOT_ID = "inv1";
inline constexpr LongKey INVASION_EVENT_COMMUNITY_POINTS = "inv2";

// The fishing event record of the character.
inline constexpr UnusedKey FISHING_EVENT_ID = "fise0";
inline constexpr IntKey FISHING_EVENT_LOOT_ID = "fise1";
inline constexpr ObjectKey FISHING_EVENT_DATA = "fise2";

// The guild-versus-environment event record of the character.
inline constexpr IntKey GVE_EVENT_ID = "gve0";
inline constexpr IntKey GVE_EVENT_LOOT_ID = "gve1";
inline constexpr IntsKey GVE_EVENT_NODE_POINTS = "gve2";

// Brawls: rooms, tiers, difficulties, leader, players, readiness, time and rules.
inline constexpr UnusedKey BRAWLS = "bra0";
inline constexpr IntKey BRAWL_INDEX = "bra1";
inline constexpr IntKey BRAWL_ID = "bra2";
inline constexpr IntKey BRAWL_TIER_ID = "bra3";
inline constexpr IntKey BRAWL_TIER_DIFFICULTY_ID = "bra4";
inline constexpr IntKey BRAWL_LEADER = "bra5";
inline constexpr ObjectsKey BRAWL_PLAYERS = "bra6";  // also ints
inline constexpr BoolKey BRAWL_READY = "bra7";
inline constexpr LongKey BRAWL_MILLISECONDS = "bra8";
inline constexpr BoolKey BRAWL_RULES_PUBLIC = "bra9";
inline constexpr IntKey BRAWL_RULES_MIN_STATS = "bra10";
inline constexpr IntKey BRAWL_RULES_MAX_STATS = "bra11";
inline constexpr ObjectsKey BRAWL_ROOMS = "bra12";
inline constexpr BoolKey BRAWL_INVITED = "bra13";

// Platform accounts linked to a character.
inline constexpr IntKey PLATFORM_ID = "plat0";
inline constexpr IntKey PLATFORM_PLATFORM = "plat1";
inline constexpr StringKey PLATFORM_USER_ID = "plat2";
inline constexpr BoolKey PLATFORM_ACTIVE = "plat3";
inline constexpr ObjectsKey PLATFORMS = "plat4";

// Real-money payment records.
inline constexpr IntKey PAYMENT_ID = "pay0";
inline constexpr StringKey PAYMENT_CREATE_DATE = "pay1";
inline constexpr StringKey PAYMENT_USER_ID = "pay2";
inline constexpr IntKey PAYMENT_PLATFORM = "pay3";
inline constexpr IntKey PAYMENT_CREDITS = "pay4";
inline constexpr IntKey PAYMENT_DOLLARS = "pay5";
inline constexpr StringKey PAYMENT_PAYMENT_ID = "pay6";
inline constexpr StringKey PAYMENT_ORDER_ID = "pay7";
inline constexpr ObjectsKey PAYMENTS = "pay8";
inline constexpr IntKey PAYMENT_LIMIT = "pay9";
inline constexpr StringKey PAYMENT_DESC = "pay10";

// Offer-wall records.
inline constexpr IntKey OFFERWALL_ID = "off0";
inline constexpr StringKey OFFERWALL_CREATE_DATE = "off1";
inline constexpr IntKey OFFERWALL_CREDITS = "off2";
inline constexpr StringKey OFFERWALL_EVENT_ID = "off3";
inline constexpr ObjectsKey OFFERWALLS = "off4";
inline constexpr BoolKey OFFERWALL_LOOTED = "off5";

// Purchase records of the shop.
inline constexpr IntKey PURCHASE_ID = "pur0";
inline constexpr StringKey PURCHASE_CREATE_DATE = "pur1";
inline constexpr ObjectKey PURCHASE_ITEM_DATA = "pur2";
inline constexpr IntKey PURCHASE_PLATFORM = "pur3";
inline constexpr IntKey PURCHASE_GOLD_SPENT = "pur4";
inline constexpr IntKey PURCHASE_CREDITS_SPENT = "pur5";
inline constexpr IntKey PURCHASE_HONOR_SPENT = "pur6";
inline constexpr ObjectKey PURCHASE_ITEMS_ADDED = "pur7";
inline constexpr ObjectsKey PURCHASES = "pur8";
inline constexpr IntKey PURCHASE_LIMIT = "pur9";

// The data tables sent by the server.
inline constexpr ObjectsKey XMLS = "xml0";
inline constexpr StringKey XML_NAME = "xml1";
inline constexpr BytesKey XML_DATA = "xml2";
inline constexpr BytesKey XML_LANG = "xml3";

// Month cards.
inline constexpr UnusedKey MONTHCARD_ID = "mon0";
inline constexpr StringKey MONTHCARD_PAYMENT_ID = "mon1";
inline constexpr StringKey MONTHCARD_TIMEOUT_DATE = "mon2";
inline constexpr StringKey MONTHCARD_LASTGOT_DATE = "mon3";
inline constexpr ObjectsKey MONTHCARDS = "mon4";
inline constexpr UnusedKey MONTHCARD_REWARD = "mon5";

}  // namespace ServerConstants
