/*
 * Turns the server's messages into chat lines, one at a time or as a whole history. Both ways go
 * through fromMessage, which requires a character id.
 */
#include "model/chat/ChatData.h"

#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"
#include "server/GuildConstants.h"

std::optional<ChatData> ChatData::fromMessage(const Message& line) {
    return line.has(wire::CHARACTER_ID) ? std::optional(ChatData(line)) : std::nullopt;
}

// Keeps the order of the server's list and leaves out entries without an author, so the result can
// be shorter than the history.
std::vector<ChatData> ChatData::listFromMessage(const Message& history) {
    std::vector<ChatData> lines;
    for (const Message& line : history.get(wire::CHAT_LIST))
        if (const std::optional<ChatData> data = fromMessage(line))
            lines.push_back(*data);
    return lines;
}

ChatData::ChatData(const Message& line)
    : charID(line.get(wire::CHARACTER_ID)),
      name(line.get(wire::CHARACTER_NAME)),
      guildInitials(line.get(wire::GUILD_INITIALS)),
      message(line.get(wire::CHAT_MESSAGE)),
      admin(line.get(wire::CHARACTER_ADMIN)),
      moderator(line.get(wire::CHARACTER_MODERATOR)) {}
