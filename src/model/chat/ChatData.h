// One line of chat as the server sends it. All its texts are plain, as their authors typed them.
#pragma once

#include <optional>

#include "server/ServerConstants.h"

struct ChatData {
    // Empty for a message that names no author.
    static std::optional<ChatData> fromMessage(const Message& line) {
        return line.has(ServerConstants::CHARACTER_ID) ? std::optional(ChatData(line)) : std::nullopt;
    }

    static std::vector<ChatData> listFromMessage(const Message& history) {
        std::vector<ChatData> lines;
        for (const Message& line : history.get(ServerConstants::CHAT_LIST))
            if (const std::optional<ChatData> data = fromMessage(line))
                lines.push_back(*data);
        return lines;
    }

    explicit ChatData(const Message& line)
        : charID(line.get(ServerConstants::CHARACTER_ID)),
          name(line.get(ServerConstants::CHARACTER_NAME)),
          guildInitials(line.get(ServerConstants::GUILD_INITIALS)),
          message(line.get(ServerConstants::CHAT_MESSAGE)),
          admin(line.get(ServerConstants::CHARACTER_ADMIN)),
          moderator(line.get(ServerConstants::CHARACTER_MODERATOR)) {}

    int charID;
    std::string name, guildInitials, message;
    bool admin, moderator;
};

// Appends a line and drops the oldest ones beyond `limit`.
inline void keepLine(std::vector<ChatData>& lines, const ChatData& line, int limit) {
    lines.push_back(line);
    if (const int excess = int(lines.size()) - std::max(limit, 0); excess > 0)
        lines.erase(lines.begin(), lines.begin() + excess);
}
