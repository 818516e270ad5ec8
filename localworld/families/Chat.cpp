// World chat, private messages, the ignore list, and the moderators' mutes.
#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Staff.h"
#include "localworld/game/Talk.h"
#include "runtime/storage/Compression.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

Message say(const Request& request) {
    sayToWorld(request.server, request.player(), request.get(CHAT_MESSAGE));
    return {};
}

Message whisper(const Request& request) {
    Player &player = request.player(), &other = request.server.named(request);
    if (other.ignored.count(player.id()))
        throw Refusal{ErrorCode::PLAYER_IGNORED};
    sayPrivately(player, other, request.get(CHAT_MESSAGE));
    return {};
}

Message ignore(const Request& request) {
    const Player& other = request.server.named(request);
    if (&other == &request.player())
        throw Refusal{ErrorCode::CANNOT_IGNORE_YOURSELF};
    request.player().ignored.insert(other.id());
    return idOf(other).put(CHARACTER_NAME, other.name());
}

Message unignore(const Request& request) {
    const Player& other = request.server.named(request);
    request.player().ignored.erase(other.id());
    return idOf(other);
}

// Returns the player that the request names. Refused unless a moderator asks.
Player& culprit(const Request& request) {
    checkModerator(request);
    return request.server.named(request);
}

Message mute(const Request& request) {
    Player& player = culprit(request);
    const int seconds = request.get(CHARACTER_CHAT_MUTE_TIME.as<int>());
    const int limit = request.server.rules().variable("chatMuteSecondsModeratorLimit");
    if (seconds <= 0 || (seconds > limit && !request.player().get(CHARACTER_ADMIN)))
        throw Refusal{ErrorCode::INVALID_QTY};
    if (isMuted(player))
        throw Refusal{ErrorCode::ALREADY_CHAT_MUTED};
    muteFor(player, seconds, request.get(CHARACTER_CHAT_MUTE_REASON));
    player.put(CHARACTER_CHAT_MUTES, player.get(CHARACTER_CHAT_MUTES) + 1);
    Messages& log = request.server.mutes;
    log.push_back(Message()
                      .put(CHAT_MUTE_ID, int(log.size()))
                      .put(CHAT_MUTE_DATE, dateFromNow())
                      .put(CHAT_MUTE_CHARACTER_ID, player.id())
                      .put(CHAT_MUTE_CHARACTER_NAME, player.name())
                      .put(CHAT_MUTE_MODERATOR_ID, request.player().id())
                      .put(CHAT_MUTE_MODERATOR_NAME, request.player().name())
                      .put(CHAT_MUTE_DURATION, seconds)
                      .put(CHAT_MUTE_REASON, request.get(CHARACTER_CHAT_MUTE_REASON))
                      .put(CHAT_LOG, request.get(CHAT_LOG)));
    return {};
}

Message unmute(const Request& request) {
    Player& player = culprit(request);
    if (!isMuted(player))
        throw Refusal{ErrorCode::NOT_CHAT_MUTED};
    player.put(CHARACTER_CHAT_MUTED, false);
    return {};
}

Message playerInfo(const Request& request) {
    Player& player = culprit(request);
    return Message()
        .put(CHARACTER_CHAT_MUTES, player.get(CHARACTER_CHAT_MUTES))
        .put(CHARACTER_CHAT_MUTED, isMuted(player));
}

// The latest first; of one player, or of all.
Message muteLog(const Request& request) {
    checkModerator(request);
    const int id = request.get(CHARACTER_ID), most = request.get(CHAT_MUTE_LIMIT);
    Messages latest;
    const Messages& log = request.server.mutes;
    for (auto entry = log.rbegin(); entry != log.rend() && int(latest.size()) < most; ++entry)
        if (id == 0 || entry->get(CHAT_MUTE_CHARACTER_ID) == id)
            copyValues(*entry, latest.emplace_back(), CHAT_MUTE_ID, CHAT_MUTE_DATE, CHAT_MUTE_CHARACTER_ID,
                       CHAT_MUTE_CHARACTER_NAME, CHAT_MUTE_MODERATOR_ID, CHAT_MUTE_MODERATOR_NAME, CHAT_MUTE_DURATION,
                       CHAT_MUTE_REASON);
    return Message().put(CHAT_MUTES, std::move(latest));
}

Message muteText(const Request& request) {
    checkModerator(request);
    const Messages& log = request.server.mutes;
    const int id = request.get(CHAT_MUTE_ID);
    if (id < 0 || id >= int(log.size()))
        throw Refusal{ErrorCode::NOT_CHAT_MUTED};
    return Message().put(CHAT_LOG.as<Bytes>(), Bytes{compressString(log[id].get(CHAT_LOG))});
}

constexpr Command COMMANDS[] = {
    {ChatCommand::CHAT_MESSAGE, say, Command::HEARD},
    {ChatCommand::PRIVATE_MESSAGE, whisper, Command::HEARD},
    {ChatCommand::IGNORE, ignore},
    {ChatCommand::UNIGNORE, unignore},
    {ChatCommand::MUTE, mute},
    {ChatCommand::UNMUTE, unmute},
    {ChatCommand::MUTE_LIST, done},
    {ChatCommand::REPORT, done},
    {ChatCommand::PLAYER_INFO, playerInfo},
    {ChatCommand::MUTE_LOG_LIST, muteLog},
    {ChatCommand::MUTE_LOG_TEXT, muteText},
};

}  // namespace

Commands chatCommands() {
    return COMMANDS;
}

}  // namespace world
