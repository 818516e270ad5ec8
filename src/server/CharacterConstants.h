// The character with all that it owns: runes, enchants, mounts, familiars, daily quests, month cards, linked accounts.
#pragma once

#include "server/ServerConstants.h"

// Numbers the requests about a player's character and names the fields of the character record and
// of what hangs on it. Simple values such as level or gold stand under cha keys, while runes,
// enchants, mounts, quests, familiars, linked accounts, offers and month cards have prefixes of
// their own. Larger parts are nested: a list key holds objects, whose fields use other keys of the
// same prefix. A key works through its text, so renaming a constant is harmless to the exchanged
// data, but changing its text is not.
enum class CharacterCommand : int {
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
    AD_REWARD_SHOPITEM = 48
};

namespace ServerConstants {

// The character record, its settings and its counters, the statistics shown in profiles, lists of character ids, and
// the channel name of the login. CHARACTER_ID and CHARACTER_NAME stand in ServerConstants.h.
inline constexpr UnusedKey CHARACTER_USERNAME = "cha0";
inline constexpr StringKey CHARACTER_EMAIL = "cha3";
inline constexpr IntKey CHARACTER_LEVEL = "cha4";
// Experience is a long although the level is an int; GUILD_EXP and GUILD_LEVEL are split in the
// same way.
inline constexpr LongKey CHARACTER_EXP = "cha5";
inline constexpr IntKey CHARACTER_POWER = "cha6";
inline constexpr IntKey CHARACTER_STAMINA = "cha7";
inline constexpr IntKey CHARACTER_AGILITY = "cha8";
inline constexpr IntKey CHARACTER_GOLD = "cha9";
inline constexpr IntKey CHARACTER_CREDITS = "cha10";
// A list of flags carries no names, so a flag is known by its position alone; inserting one in the
// middle would shift the meaning of those after it.
inline constexpr BoolsKey CHARACTER_TUTORIAL = "cha11";
// Text in one message and a flag in another, so the reader must know which message it has before
// picking the type.
inline constexpr StringKey CHARACTER_GENDER = "cha12";  // also a flag
inline constexpr ObjectsKey CHARACTER_FRIENDS = "cha13";
inline constexpr ObjectsKey CHARACTER_REQUESTS = "cha14";
inline constexpr BoolKey CHARACTER_ADMIN = "cha15";
inline constexpr ObjectsKey CHARACTER_INVENTORY = "cha16";
inline constexpr IntsKey CHARACTER_EQUIPMENT = "cha17";
// The texts step from cha17 to cha19, and later from cha42 to cha44. Closing such a gap would
// change the text of the keys after it, so lines may be reordered but not renumbered.
inline constexpr IntKey CHARACTER_POINTS = "cha19";
inline constexpr IntKey CHARACTER_HAIR = "cha20";
inline constexpr IntKey CHARACTER_HAIR_COLOR = "cha21";
inline constexpr IntKey CHARACTER_SKIN_COLOR = "cha22";
inline constexpr ObjectsKey CHARACTER_ZONES = "cha23";
inline constexpr IntKey CHARACTER_ZONE_ID = "cha24";
inline constexpr IntKey CHARACTER_DAILY_ID = "cha25";
// Dates travel as text, while spans of time such as CHARACTER_ENERGY_MILLISECONDS travel as
// numbers.
inline constexpr StringKey CHARACTER_DAILY_DATE = "cha26";
inline constexpr IntKey CHARACTER_ENERGY = "cha27";
// Energy, tickets, shards, tokens and badges each pair an int amount with a long in milliseconds,
// so a further resource of this kind needs both keys.
inline constexpr LongKey CHARACTER_ENERGY_MILLISECONDS = "cha28";
inline constexpr IntKey CHARACTER_TICKETS = "cha29";
inline constexpr LongKey CHARACTER_TICKETS_MILLISECONDS = "cha30";
// One platform as an int. CHARACTER_PLATFORMS holds a list of ints, and PLATFORMS holds whole
// objects for the linked accounts.
inline constexpr IntKey CHARACTER_PLATFORM = "cha31";
inline constexpr BoolKey CHARACTER_AUTO_PILOT = "cha32";
inline constexpr ObjectsKey CHARACTER_CONSUMABLE_MODIFIERS = "cha33";
inline constexpr BoolKey CHARACTER_MODERATOR = "cha34";
inline constexpr BoolKey CHARACTER_CHAT_ENABLED = "cha35";
inline constexpr IntKey CHARACTER_CHAT_CHANNEL = "cha36";
inline constexpr ObjectsKey CHARACTER_CHAT_IGNORES = "cha37";
// Kept apart from the reason, from the flag CHARACTER_CHAT_MUTED and from the number
// CHARACTER_CHAT_MUTES, so these four have to be kept in step when a mute changes.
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
// Wins and losses are counted by mode, with duels at cha69 and cha70 and GVG at cha85 and cha86,
// so a total over the modes has to be added up.
inline constexpr IntKey CHARACTER_PVP_WINS = "cha52";
inline constexpr IntKey CHARACTER_PVP_LOSSES = "cha53";
inline constexpr IntKey CHARACTER_DUNGEONS_COMPLETED = "cha54";
inline constexpr IntKey CHARACTER_RAIDS_COMPLETED = "cha55";
// Damage and healing are longs, as such sums can outgrow a 32-bit int, which ends at
// 2,147,483,647; the counters around them are ints.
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
// In milliseconds a 32-bit int reaches just under 25 days (2,147,483,647 / 86,400,000), so the int
// form suits shorter spans only.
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
// A date as text, not to be confused with the two login durations, whose units differ: an hour is
// 3,600,000 in CHARACTER_LOGIN_MILLISECONDS but 3,600 in CHARACTER_LOGIN_SECONDS.
inline constexpr StringKey CHARACTER_LOGIN_DATE = "cha77";
inline constexpr IntKey CHARACTER_CREDITS_PURCHASED = "cha78";
inline constexpr IntKey CHARACTER_CREDITS_SPENT = "cha79";
// An int, so no fraction of a dollar can be carried.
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
// Objects, while RUNE_SLOTS is a plain list of ints. For a single slot, RUNE_SLOT_ID says which
// one and RUNE_SLOT_MEMORY_IDS gives the ids.
inline constexpr ObjectsKey RUNE_SLOTS_MEMORY = "run1";
inline constexpr IntKey RUNE_SLOT_ID = "run2";
inline constexpr IntsKey RUNE_SLOT_MEMORY_IDS = "run3";

// Enchants: owned enchants, their stats, modifiers, slots and rerolls.
inline constexpr ObjectKey ENCHANTS = "ench0";
// ENCHANT_SLOTS is a list of longs too, so it matches the width of the UID and not that of the int
// ENCHANT_ID; narrowing either to an int could cut a value.
inline constexpr LongKey ENCHANT_UID = "ench1";
inline constexpr IntKey ENCHANT_ID = "ench2";
inline constexpr IntKey ENCHANT_POWER = "ench3";
inline constexpr IntKey ENCHANT_STAMINA = "ench4";
inline constexpr IntKey ENCHANT_AGILITY = "ench5";
inline constexpr IntsKey ENCHANT_MODIFIERS = "ench6";
// ENCHANTS is a single object, so the list of enchant objects needs this key of its own. Mounts
// have the same form with MOUNTS and MOUNT_LIST.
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
// A long like MOUNT_UID, whereas MOUNT_COSMETIC is an int like MOUNT_ID.
inline constexpr LongKey MOUNT_EQUIPPED = "moun6";
// Mounts carry real multipliers where enchants carry whole stat values. Read as an int, a factor
// of 1.5 would become 1.
inline constexpr RealKey MOUNT_POWER_MULT = "moun7";
inline constexpr RealKey MOUNT_STAMINA_MULT = "moun8";
inline constexpr RealKey MOUNT_AGILITY_MULT = "moun9";
inline constexpr IntsKey MOUNT_MODIFIERS = "moun10";
inline constexpr IntKey MOUNT_COSMETIC = "moun11";

// Daily quests.
inline constexpr ObjectsKey DAILY_QUESTS = "dail0";
inline constexpr IntKey DAILY_QUEST_ID = "dail1";
inline constexpr IntKey DAILY_QUEST_PROGRESS = "dail2";
// Completed and looted are separate flags, so a quest that is done but not yet looted can be told
// from one whose reward has been taken.
inline constexpr BoolKey DAILY_QUEST_COMPLETED = "dail3";
inline constexpr BoolKey DAILY_QUEST_LOOTED = "dail4";

// Player level changes.
inline constexpr UnusedKey PLAYER_LEVEL_ADDED = "pla0";
inline constexpr UnusedKey PLAYER_LEVEL_REMOVED = "pla1";

// Familiars of the familiar stable.
inline constexpr ObjectsKey FAMILIARS = "fam0";
inline constexpr IntKey FAMILIAR_ID = "fam1";
// Familiars are described by id and quantity, without a UID such as enchants and mounts have.
// Three of a kind can thus be one entry with quantity 3.
inline constexpr IntKey FAMILIAR_QTY = "fam2";

// Platform accounts linked to a character.
inline constexpr IntKey PLATFORM_ID = "plat0";
// An int just like PLATFORM_ID, so the type won't reveal a swap of the two; the user id is text.
inline constexpr IntKey PLATFORM_PLATFORM = "plat1";
inline constexpr StringKey PLATFORM_USER_ID = "plat2";
inline constexpr BoolKey PLATFORM_ACTIVE = "plat3";
inline constexpr ObjectsKey PLATFORMS = "plat4";

// Offer-wall records.
inline constexpr IntKey OFFERWALL_ID = "off0";
inline constexpr StringKey OFFERWALL_CREATE_DATE = "off1";
inline constexpr IntKey OFFERWALL_CREDITS = "off2";
// Text, unlike the int OFFERWALL_ID, so one can't be used in place of the other.
inline constexpr StringKey OFFERWALL_EVENT_ID = "off3";
inline constexpr ObjectsKey OFFERWALLS = "off4";
inline constexpr BoolKey OFFERWALL_LOOTED = "off5";

// Month cards.
inline constexpr UnusedKey MONTHCARD_ID = "mon0";
// Text like PAYMENT_PAYMENT_ID in the payment records, not an int like PAYMENT_ID there.
inline constexpr StringKey MONTHCARD_PAYMENT_ID = "mon1";
inline constexpr StringKey MONTHCARD_TIMEOUT_DATE = "mon2";
// Stands apart from the timeout date, so the end of a card and its last reward can be judged
// separately.
inline constexpr StringKey MONTHCARD_LASTGOT_DATE = "mon3";
inline constexpr ObjectsKey MONTHCARDS = "mon4";
inline constexpr UnusedKey MONTHCARD_REWARD = "mon5";

}  // namespace ServerConstants
