// World chat, private messages, ignoring and muting.
#pragma once

#include "server/ServerConstants.h"

// Numbers the requests of chat and moderation and names the fields of messages, logs and mute
// records. The enum is scoped, so ChatCommand::CHAT_MESSAGE, the number 1, stands beside the key
// of the same name, the text chat0, without a clash.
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

namespace ServerConstants {

// Chat messages, logs and mutes.
inline constexpr StringKey CHAT_MESSAGE = "chat0";
inline constexpr UnusedKey CHAT_PLAYER_NAME = "chat1";
inline constexpr UnusedKey CHAT_PLAYER_CHAR_ID = "chat2";
inline constexpr ObjectsKey CHAT_LIST = "chat3";
inline constexpr IntKey CHAT_SENDER = "chat4";
inline constexpr IntKey CHAT_RECEIVER = "chat5";
// Text or raw bytes, depending on the message, so it can't be read blindly as a string.
inline constexpr StringKey CHAT_LOG = "chat6";  // also bytes
inline constexpr ObjectsKey CHAT_MUTES = "chat7";
inline constexpr IntKey CHAT_MUTE_ID = "chat8";
inline constexpr StringKey CHAT_MUTE_DATE = "chat9";
inline constexpr IntKey CHAT_MUTE_CHARACTER_ID = "chat10";
inline constexpr StringKey CHAT_MUTE_CHARACTER_NAME = "chat11";
// A mute record names two characters: the muted one at chat10 and chat11, the moderator here and
// at chat13.
inline constexpr IntKey CHAT_MUTE_MODERATOR_ID = "chat12";
inline constexpr StringKey CHAT_MUTE_MODERATOR_NAME = "chat13";
inline constexpr IntKey CHAT_MUTE_DURATION = "chat14";
inline constexpr IntKey CHAT_MUTE_REASON = "chat15";
inline constexpr IntKey CHAT_MUTE_LIMIT = "chat16";

}  // namespace ServerConstants
