// World chat and private messages, ignoring players, and the moderators' tools.
#pragma once

#include "dalcs/BaseDALC.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"

class ChatDALC : public BaseDALC<CHAT_DALC, ChatCommand> {
public:
    using enum ChatCommand;

    static constexpr auto doChatMessage = request(CHAT_MESSAGE, wire::CHAT_MESSAGE);
    static constexpr auto doPrivateMessage = request(PRIVATE_MESSAGE, wire::CHAT_MESSAGE, wire::CHARACTER_ID);
    static constexpr auto doIgnore = request(IGNORE, wire::CHARACTER_ID);
    static constexpr auto doUnignore = request(UNIGNORE, wire::CHARACTER_ID);
    // Takes the duration in seconds and the chat lines that the moderator saw.
    static constexpr auto doMute = request(MUTE, wire::CHARACTER_ID, wire::CHARACTER_CHAT_MUTE_TIME.as<int>(),
                                           wire::CHARACTER_CHAT_MUTE_REASON, wire::CHAT_LOG);
    static constexpr auto doUnmute = request(UNMUTE, wire::CHARACTER_ID);
    static constexpr auto doMuteList = request(MUTE_LIST);
    static constexpr auto doReport = request(REPORT, wire::CHARACTER_ID, wire::CHAT_MESSAGE);
    static constexpr auto doPlayerInfo = request(PLAYER_INFO, wire::CHARACTER_ID);
    // The latest mutes, of all players unless one is named.
    static Ref<Request> doMuteLogList(int charID = 0, int limit = 50) {
        return request(MUTE_LOG_LIST, wire::CHARACTER_ID, wire::CHAT_MUTE_LIMIT)(charID, limit);
    }
    static constexpr auto doMuteLogText = request(MUTE_LOG_TEXT, wire::CHAT_MUTE_ID);
};
