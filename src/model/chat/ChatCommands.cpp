/*
 * Matches a typed word against a table of commands and builds the help text from the same table. A
 * row's index is its ChatCommands::Id, so the rows must stay in the order of the enum.
 */
#include "model/chat/ChatCommands.h"

#include <fmt/format.h>

#include "model/language/LanguageLink.h"

namespace {

struct ChatCommandRow {
    // The help shows the first one.
    std::vector<std::string_view> words;
    TextKey desc;
};

// By ChatCommands::Id.
const ChatCommandRow CHAT_COMMAND_ROWS[] = {
    {{"help", "h", "info", "i", "all", "options"}, "chat_command_help_desc"_text},
    {{"clear", "c"}, "chat_command_clear_desc"_text},
    {{"view", "v", "profile", "p", "player"}, "chat_command_profile_desc"_text},
    {{"time", "t", "date", "d"}, "chat_command_time_desc"_text},
};

}  // namespace

// Every word of a row counts equally: "p" is found in row 2 and gives PROFILE. A word in no row
// gives NONE.
ChatCommands::Id ChatCommands::getCommand(std::string_view word) {
    for (int id = 0; id < int(std::size(CHAT_COMMAND_ROWS)); ++id)
        if (std::ranges::count(CHAT_COMMAND_ROWS[id].words, word))
            return Id(id);
    return NONE;
}

// Starts each entry with a line break, so the heading stands on a line of its own.
std::string ChatCommands::getHelp() {
    std::string help = lang::CHAT_COMMANDS();
    for (const ChatCommandRow& row : CHAT_COMMAND_ROWS)
        help += fmt::format("<br> - {} - ({})", row.words.front(), row.desc());
    return help;
}
