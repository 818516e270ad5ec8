// Guilds.
#pragma once

#include "server/ServerConstants.h"

// Numbers the requests and messages of a guild and names the fields of its record. Joining can
// start from either side, so invitations and applications each have commands to send, accept,
// decline, decline all and load. An invitation is thus accepted with 9 and an application with 14.
// Chat inside a guild is numbered separately too: CHAT_MESSAGE is 7 here and 1 in ChatCommand.
enum class GuildCommand : int {
    CREATE = 1,
    LEAVE = 2,
    DISBAND = 3,
    SEARCH = 4,
    LOAD_DATA = 5,
    CHAT_LOAD = 6,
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

namespace ServerConstants {

// Guilds: membership, names, ranks and permissions, members, level and experience, honour and points, perks, the guild
// hall and the guild message.
inline constexpr IntKey GUILD_ID = "gui0";
inline constexpr IntKey GUILD_RANK = "gui1";
inline constexpr StringKey GUILD_NAME = "gui2";
inline constexpr StringKey GUILD_INITIALS = "gui3";
// As flags the entries have no names, so their order is their meaning; the object form has to be
// read differently.
inline constexpr BoolsKey GUILD_PERMISSIONS = "gui4";  // also objects
inline constexpr ObjectsKey GUILD_MEMBERS = "gui5";    // also an int
inline constexpr UnusedKey GUILD_CHAT = "gui6";
inline constexpr IntKey GUILD_LEVEL = "gui7";
inline constexpr LongKey GUILD_EXP = "gui8";
inline constexpr ObjectsKey GUILD_LIST = "gui9";
inline constexpr IntKey GUILD_HONOR = "gui10";
// Has the same type as GUILD_PERMISSIONS, so using one key for the other compiles without
// complaint.
inline constexpr BoolsKey GUILD_RANK_PERMISSIONS = "gui11";
inline constexpr IntsKey GUILD_HALL_COSMETICS = "gui12";
inline constexpr IntKey GUILD_HALL_THRONE = "gui13";
inline constexpr IntKey GUILD_POINTS = "gui14";
// A list of ints, while GUILD_PERK_ID holds a single one.
inline constexpr IntsKey GUILD_PERKS = "gui15";
inline constexpr IntKey GUILD_PERK_ID = "gui16";
inline constexpr IntKey GUILD_HALL_LEFT_ROOM = "gui17";
inline constexpr IntKey GUILD_HALL_RIGHT_ROOM = "gui18";
inline constexpr StringKey GUILD_MESSAGE = "gui19";

}  // namespace ServerConstants
