// One line of chat as the server sends it. All its texts are plain, as their authors typed them.
#pragma once

#include <optional>

#include "runtime/net/Message.h"

struct ChatData {
    // Empty for a message that names no author.
    static std::optional<ChatData> fromMessage(const Message& line);
    static std::vector<ChatData> listFromMessage(const Message& history);
    explicit ChatData(const Message& line);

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
