// The numbers under which client and game server know their requests and pushes.
#pragma once

// The request families. A command number means something only within its family.
enum Family : int {
    // The numbers run from 0 to 17 without a gap. The enum is unscoped, so a family turns into an
    // int without a cast, unlike the commands below, which are enum classes.
    GAME_DALC = 0,
    CHARACTER_DALC = 1,
    ADMIN_DALC = 2,
    FRIEND_DALC = 3,
    USER_DALC = 4,
    PVP_DALC = 5,
    LEADERBOARD_DALC = 6,
    MERCHANT_DALC = 7,
    CHAT_DALC = 8,
    GUILD_DALC = 9,
    BATTLE_DALC = 10,
    RIFT_DALC = 11,
    GAUNTLET_DALC = 12,
    GVG_DALC = 13,
    INVASION_DALC = 14,
    BRAWL_DALC = 15,
    FISHING_DALC = 16,
    GVE_DALC = 17
};
// One more than the highest family, 17 + 1 = 18. It does not follow the enum by itself: a family
// numbered 18 needs 19 here. A number f is a family if 0 <= f < FAMILY_COUNT.
constexpr int FAMILY_COUNT = 18;

// Scenes, players online, notifications.
enum class GameCommand : int {
    // This enum counts from 0, so 0 is a real command here and cannot stand for "no command".
    ENTER_BATTLE = 0,
    ENTER_DUNGEON = 1,
    ENTER_INSTANCE = 2,
    NOTIFICATION = 3,
    GAME_UPDATE = 4,
    ENTER_ZONE_NODE = 5,
    ENTER_RAID = 6,
    PLAYERS_ONLINE = 7,
    PLAYER_LOGIN = 8,
    PLAYER_LOGOUT = 9,
    PLAYER_UPDATE = 10,
    DAILY_QUESTS_UPDATE = 11,
    IDLE_RESPONSE = 12,
    TEST_RESPONSE = 13,
    RECONNECT_DUNGEON = 14
};

// The player's own character.
enum class CharacterCommand : int {
    // Counting starts at 1 here, and 0 names nothing. The same 1 is LOGIN in AdminCommand and
    // QUEUE in BattleCommand, so a command number has to travel together with its family.
    CUSTOMIZE = 1,
    SAVE_TUTORIAL = 2,
    SAVE_STATS = 3,
    SAVE_EQUIPMENT = 4,
    DAILY_REWARD = 5,
    SAVE_CONFIG = 6,
    USE_CONSUMABLE = 7,
    UPDATE_SHOP_ROTATION = 8,
    GET_PROFILE = 9,
    SAVE_ZONE_ID = 10,
    GET_STATS = 11,
    SAVE_TEAM = 12,
    DAILY_QUEST_CHECK = 13,
    DAILY_QUEST_LOOT = 14,
    // Numbers do not group by subject: the AD_ commands are 15, 16, 44, 47 and 48. Test for each
    // by name, not by a range.
    AD_REWARD = 15,
    AD_SKIP = 16,
    RUNE_USE = 17,
    RUNE_CHANGE = 18,
    PLATFORM_LINK = 19,
    INVENTORY_CHECK = 20,
    NBP_CHECK = 21,
    RUNE_EXCHANGE = 22,
    ADJUST_ITEMS = 23,
    GET_ONLINE = 24,
    GET_SERVER_INSTANCE = 25,
    UPDATE_TIMERS = 26,
    FAMILIAR_STABLE_RELEASE = 27,
    FAMILIAR_STABLE_BOARD = 28,
    ENCHANT_USE = 29,
    ENCHANT_EQUIP = 30,
    ENCHANT_DESTROY = 31,
    ENCHANT_REROLL = 32,
    UPDATE_CURRENCIES = 33,
    CHECK_OFFERWALL = 34,
    UPDATE = 35,
    ITEM_REWARD = 36,
    MOUNT_USE = 37,
    MOUNT_EQUIP = 38,
    MOUNT_DESTROY = 39,
    MOUNT_REROLL = 40,
    MOUNT_COSMETIC = 41,
    MOUNT_UPGRADE = 42,
    DAILY_FISHING_REWARD = 43,
    AD_REWARD_DUNGEON = 44,
    ACTIVE_MONTH_CARD = 45,
    GET_MONTH_CARD_REWARD = 46,
    AD_REWARD_DAILYQUEST = 47,
    // The highest number of this enum. A further command takes 49, since changing a number that is
    // in use would make the two sides disagree about its meaning.
    AD_REWARD_SHOPITEM = 48
};

// The administration console.
enum class AdminCommand : int {
    LOGIN = 1,
    UPLOAD_XMLS = 2,
    CLEAR_XMLS = 3,
    GLOBAL_MESSAGE = 4,
    DISABLE_BATTLES = 5,
    DISABLE_DUNGEONS = 6,
    KICK_PLAYER_NAME = 7,
    BAN_PLAYER_NAME = 8,
    CHECK_INFO = 9,
    DISABLE_STATISTICS = 10,
    INFO_GENERAL = 11,
    INFO_SERVER = 12,
    UPDATE_THREAD_POOL = 13,
    CHARACTER_RENAME = 14,
    CHARACTER_SEARCH = 15,
    CHARACTER_INVENTORY = 16,
    CHARACTER_PAYMENTS = 17,
    CHARACTER_PURCHASES = 18,
    CHARACTER_ADJUST_ITEMS = 19,
    CHARACTER_PLATFORM_ENABLE = 20,
    CHARACTER_PLATFORM_DISABLE = 21,
    CHARACTER_PLATFORM_ADD = 22,
    GUILD_SEARCH = 23,
    UPLOAD_PROPERTIES = 24,
    GUILD_RENAME = 25,
    GUILD_REINITIALS = 26,
    INFO_EXCHANGE = 27,
    CHARACTER_OFFERWALLS = 28,
    // Its counterpart BAN_PLAYER_NAME is 8, so neither order nor distance says which commands
    // belong together.
    UNBAN_PLAYER_NAME = 29,
    SHUTDOWN = 30
};

// Friends and requests for friendship.
enum class FriendCommand : int {
    SEND_REQUEST = 1,
    RECEIVE_REQUEST = 2,
    ACCEPT_REQUEST = 3,
    DENY_REQUEST = 4,
    FRIEND_ADDED = 5,
    FRIEND_REMOVE = 6,
    // One letter apart from FRIEND_REMOVE, which is 6. Both compile wherever a FriendCommand is
    // expected, so a mix-up shows only when the program runs.
    FRIEND_REMOVED = 7,
    FRIEND_RECOMMEND = 8,
    DENY_ALL_REQUESTS = 9
};

// Accounts, and the data tables.
enum class UserCommand : int { LOGIN_PLATFORM = 1, LOGIN_EMAIL = 2, CREATE = 3, LOGOUT = 4, LOAD_XMLS = 5 };

// The player-versus-player event, and duels.
enum class PvPCommand : int {
    EVENT_ENTER = 0,
    EVENT_FLEE = 1,
    EVENT_BATTLE = 2,
    EVENT_STATS = 3,
    EVENT_HISTORY = 4,
    EVENT_LOOT_CHECK = 5,
    EVENT_LOOT_ITEMS = 6,
    EVENT_REPLAY = 7,
    // The duels go on where the event stops, at 7 + 1 = 8, because both share PVP_DALC. A new
    // event command therefore cannot take 8; the next free number is 14.
    DUEL_SEND = 8,
    DUEL_ACCEPT = 9,
    DUEL_DECLINE = 10,
    DUEL_CANCEL = 11,
    DUEL_TARGET = 12,
    DUEL_SOURCE = 13
};

// Rankings.
enum class LeaderboardCommand : int { GET_LIST = 1, GET_EVENT = 2 };

// Buying, selling and crafting.
enum class MerchantCommand : int {
    // Counts from 1 to 10 without a gap; 0 names nothing.
    ITEM_PURCHASE = 1,
    ITEM_SELL = 2,
    ITEM_CONTENTS = 3,
    ITEM_UPGRADE = 4,
    ITEM_EXCHANGE = 5,
    ITEM_TRADE = 6,
    ITEM_FUSION = 7,
    ITEM_REFORGE = 8,
    PAYMENT_STEAM_START = 9,
    PAYMENT_STEAM_COMPLETE = 10
};

// World chat, private messages, ignoring and muting.
enum class ChatCommand : int {
    CHAT_MESSAGE = 1,
    PRIVATE_MESSAGE = 2,
    IGNORE = 3,
    UNIGNORE = 4,
    MUTE = 5,
    UNMUTE = 6,
    MUTE_LIST = 7,
    REPORT = 8,
    PLAYER_INFO = 9,
    MUTE_LOG_LIST = 10,
    MUTE_LOG_TEXT = 11
};

// Guilds.
enum class GuildCommand : int {
    CREATE = 1,
    LEAVE = 2,
    DISBAND = 3,
    SEARCH = 4,
    LOAD_DATA = 5,
    CHAT_LOAD = 6,
    // ChatCommand has a CHAT_MESSAGE too, numbered 1. The scoped enums keep the names apart, and
    // the family keeps the numbers apart.
    CHAT_MESSAGE = 7,
    INVITE_SEND = 8,
    INVITE_ACCEPT = 9,
    INVITE_DECLINE = 10,
    INVITE_DECLINE_ALL = 11,
    INVITES_LOAD = 12,
    APPLICATION_SEND = 13,
    APPLICATION_ACCEPT = 14,
    APPLICATION_DECLINE = 15,
    APPLICATION_DECLINE_ALL = 16,
    APPLICATIONS_LOAD = 17,
    PLAYER_RANK = 18,
    PLAYER_REMOVE = 19,
    PLAYER_ADDED = 20,
    // Not to be confused with PLAYER_REMOVE, which is 19.
    PLAYER_REMOVED = 21,
    LOAD_SHOP = 22,
    CHANGE = 23,
    KICK = 24,
    PROMOTE = 25,
    DEMOTE = 26,
    UPDATE_RANK = 27,
    UPDATE_PERMISSIONS = 28,
    GET_PERMISSIONS = 29,
    SAVE_PERMISSIONS = 30,
    LIST = 31,
    MUTINY = 32,
    CONTRIBUTION = 33,
    UPDATE_HALL_COSMETICS = 34,
    UPDATE_HALL_ITEM_TYPE = 35,
    PERK_UPGRADE = 36,
    UPDATE_PERKS = 37,
    SAVE_MESSAGE = 38
};

// The player's choices in a battle.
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

// The rift, the gauntlet and the invasion share their commands.
enum class RunCommand : int { EVENT_ENTER = 0, EVENT_STATS = 1, EVENT_LOOT_CHECK = 2, EVENT_LOOT_ITEMS = 3 };

// The guild-versus-guild event.
enum class GvGCommand : int {
    EVENT_ENTER = 0,
    EVENT_FLEE = 1,
    EVENT_BATTLE = 2,
    EVENT_STATS = 3,
    // The event enums look alike but are not interchangeable. EVENT_LOOT_CHECK is 4 here, 5 in
    // PvPCommand, 2 in RunCommand and GvECommand, and 1 in FishingCommand. Casting one enum to
    // another would send a different request.
    EVENT_LOOT_CHECK = 4,
    EVENT_LOOT_ITEMS = 5
};

// Brawl rooms.
enum class BrawlCommand : int {
    // Counts from 0, so CREATE is 0 here but 1 in GuildCommand.
    CREATE = 0,
    JOIN = 1,
    LEAVE = 2,
    SEARCH = 3,
    START = 4,
    CHANGE = 5,
    MESSAGE = 6,
    READY = 7,
    KICK = 8,
    REMOVED = 9,
    ORDER = 10,
    BEGIN = 11,
    INVITE = 12,
    RULES = 13,
    REJOIN = 14
};

// Fishing events and the fishing shop.
enum class FishingCommand : int { EVENT_STATS = 0, EVENT_LOOT_CHECK = 1, EVENT_LOOT_ITEMS = 2, ITEM_PURCHASE = 3 };

// The guild-versus-environment event.
enum class GvECommand : int {
    // The numbers 0 to 3 agree with RunCommand by name and value; 4 and 5 exist only here.
    EVENT_ENTER = 0,
    EVENT_STATS = 1,
    EVENT_LOOT_CHECK = 2,
    EVENT_LOOT_ITEMS = 3,
    EVENT_ZONE_DATA = 4,
    EVENT_ZONE_NODE_DATA = 5
};
