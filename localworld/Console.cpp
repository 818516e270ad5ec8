#include "localworld/Console.h"

#include <fmt/format.h>

#include <sstream>

#include "localworld/Dates.h"
#include "localworld/LocalWorld.h"
#include "localworld/game/GameServer.h"
#include "runtime/net/MessageText.h"

using namespace world;

namespace {

// Reads values such as {cha1: 7}; none at all count as an empty message.
std::optional<Message> readValues(std::istream& words) {
    const std::string text = readRest(words);
    return text.empty() ? Message() : messageFromText(text);
}

std::string players(GameServer& server, std::istream&) {
    std::string list;
    for (const auto& player : server.players())
        list += fmt::format("{} {}{}\n", player->id(), player->name(), player->online() ? ", online" : "");
    return list;
}

std::string show(GameServer& server, std::istream& words) {
    return toText(readPlayer(server, words).values) + "\n";
}

std::string push(GameServer& server, std::istream& words) {
    int family = -1, command = -1;
    words >> family >> command;
    const std::optional<Message> message = readValues(words);
    if (!words.eof() || !message || family < 0 || family >= FAMILY_COUNT || command < 0)
        return "push FAMILY COMMAND {values}\n";
    server.tellAll(Family(family), command, *message);
    return "";
}

std::string set(GameServer& server, std::istream& words) {
    Player& player = readPlayer(server, words);
    const std::optional<Message> message = readValues(words);
    if (!message)
        return "set PLAYER {values}, seen at the next login\n";
    player.values.add(*message);
    return "";
}

std::string moveClock(GameServer& server, std::istream& words) {
    setClockLead(clockLead() + std::max<std::int64_t>(0, secondsOf(readRest(words))));
    Feature::run(&Feature::Hooks::tick, server);
    return dateFromNow() + "\n";
}

template <Fault::Kind KIND>
std::string fault(GameServer& server, std::istream& words) {
    std::string place;
    int value = 0;
    words >> place >> value;
    server.faults().set(place == "all" ? "" : place, {KIND, value});
    return "";
}

std::string clear(GameServer& server, std::istream&) {
    server.faults().clear();
    return "";
}

std::string hangUp(GameServer& server, std::istream&) {
    server.hangUp();
    return "";
}

std::string tables(GameServer& server, std::istream& words) {
    server.archiveAtOnce = readRest(words) != "later";
    return "";
}

std::vector<ConsoleCommand> allCommands() {
    std::vector<ConsoleCommand> commands = {
        {"players", "", "lists everybody, with their ids", players},
        {"show", "PLAYER", "prints a player's values", show},
        {"set", "PLAYER {cha9: 500}", "changes them, from the next login on", set},
        {"push", "FAMILY COMMAND {cha1: 7}", "sends a message to all clients", push},
        {"clock", "90s|5m|2h|1d", "moves the clock on; clients learn it when they connect", moveClock},
        {"delay", "PLACE MILLISECONDS", "answers late", fault<Fault::DELAY>},
        {"refuse", "PLACE ERROR", "answers with an error", fault<Fault::REFUSE>},
        {"drop", "PLACE", "doesn't answer", fault<Fault::DROP>},
        {"garble", "PLACE", "answers with nonsense", fault<Fault::GARBLE>},
        {"damage", "PLACE PERCENT", "gets a few values wrong in so many answers", fault<Fault::DAMAGE>},
        {"clear", "", "removes all faults", clear},
        {"hangup", "", "ends every connection", hangUp},
        {"tables", "now|later", "sends the tables with the login, or when asked", tables},
    };
    for (const Feature::Hooks& feature : Feature::all())
        commands.insert(commands.end(), feature.commands.begin(), feature.commands.end());
    return commands;
}

}  // namespace

std::string Console::execute(const std::string& line) try {
    std::istringstream words(line);
    std::string name, help;
    words >> name;
    for (const ConsoleCommand& command : allCommands()) {
        if (command.name == name)
            return command.run(_world.game(), words);
        help += fmt::format("{:<11} {:<25} {}\n", command.name, command.arguments, command.help);
    }
    return help +
           "A PLAYER is a name, an id, or me. A PLACE is a request family (4), one of its commands (4.1), room, a\n"
           "room's action (room.2), a served file or folder, or all.\n";
} catch (const Refusal& refusal) {
    return refusal.code == ErrorCode::PLAYER_DOESNT_EXIST ? "There is no such player.\n"
                                                          : fmt::format("Refused with error {}.\n", refusal.code);
}
