/*
 * Reads the moderators' mute entries and rebuilds the chat stored with a mute as HTML. The stored
 * markup is parsed into plain text and styled runs, then written anew, so none of the original
 * tags is passed on.
 */
#include "model/chat/ChatMuteLogData.h"

#include <fmt/chrono.h>

#include "model/utility/Markup.h"
#include "model/utility/Parse.h"
#include "model/utility/Times.h"
#include "runtime/storage/Compression.h"
#include "runtime/text/Markup.h"
#include "runtime/text/Utf.h"
#include "server/ChatConstants.h"

namespace {

// Several times a chat box full of the longest messages.
constexpr std::size_t MAX_STORED_CHAT = 256 << 10;

// Escapes each line before joining, so that the added breaks stay markup: "a<b" and "c" on two
// lines become "a&lt;b<br>c".
std::string linesAsHtml(const std::string& text) {
    std::vector<std::string> lines;
    for (const std::string_view line : Util::split(text, '\n'))
        lines.push_back(escapeHtml(line));
    return fmt::to_string(fmt::join(lines, "<br>"));
}

}  // namespace

ChatMuteLogData::ChatMuteLogData(const Message& entry)
    : id(entry.get(ServerConstants::CHAT_MUTE_ID)),
      date(Util::parseDate(entry.get(ServerConstants::CHAT_MUTE_DATE))),
      characterID(entry.get(ServerConstants::CHAT_MUTE_CHARACTER_ID)),
      characterName(entry.get(ServerConstants::CHAT_MUTE_CHARACTER_NAME)),
      moderatorID(entry.get(ServerConstants::CHAT_MUTE_MODERATOR_ID)),
      moderatorName(entry.get(ServerConstants::CHAT_MUTE_MODERATOR_NAME)),
      duration(entry.get(ServerConstants::CHAT_MUTE_DURATION)),
      reason(entry.get(ServerConstants::CHAT_MUTE_REASON)) {}

// The range constructor builds each element straight from its Message, which the explicit
// constructor allows.
std::vector<ChatMuteLogData> ChatMuteLogData::listFromMessage(const Message& message) {
    const Messages& list = message.get(ServerConstants::CHAT_MUTES);
    return std::vector<ChatMuteLogData>(list.begin(), list.end());
}

std::string ChatMuteLogData::textFromMessage(const Message& message) {
    const Bytes& packed = message.get(ServerConstants::CHAT_LOG.as<Bytes>());
    const StyledText stored = parseHtml(uncompressString(packed.data, MAX_STORED_CHAT));
    std::string html;
    std::size_t begin = 0;
    // A run stores only its end, so it begins where the one before ended. The offsets count UTF-16
    // units, so the text is cut first and converted to UTF-8 afterwards. Colour goes around the
    // escaped run; any other style is dropped.
    for (const auto& [end, style] : stored.runs) {
        const std::string run = linesAsHtml(toUtf8(stored.text.substr(begin, end - begin)));
        html += style.color ? Util::colorString(run, *style.color) : run;
        begin = end;
    }
    return html;
}

std::string ChatMuteLogData::getDayText() const {
    if (!date)
        return {};
    // The date is in milliseconds, while time_t takes seconds.
    const std::tm day = fmt::localtime(std::time_t(*date / 1000));
    // The day comes from tm_mday because %d would pad it to "05". tm_year counts from 1900, so 122
    // gives 2022.
    return fmt::format("{:%a %b} {} {}", day, day.tm_mday, day.tm_year + 1900);
}
