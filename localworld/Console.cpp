#include "localworld/Console.h"

#include <fmt/format.h>

#include <sstream>

#include "localworld/LocalWorld.h"
#include "localworld/game/GameServer.h"
#include "runtime/net/MessageText.h"

using namespace world;

namespace {

using Action = std::string (*)(LocalWorld& world, std::istream& words);

std::string rest(std::istream& words) {
    std::string text;
    std::getline(words >> std::ws, text);
    return text;
}

// Reads values such as {cha1: 7}; none at all count as an empty message.
std::optional<Message> values(std::istream& words) {
    const std::string text = rest(words);
    return text.empty() ? Message() : messageFromText(text);
}

std::string players(LocalWorld& world, std::istream&) {
    std::string list;
    for (const auto& player : world.game().players())
        list += fmt::format("{} {}{}\n", player->id(), player->name(), player->online() ? ", online" : "");
    return list;
}

std::string show(LocalWorld& world, std::istream& words) {
    const Player* player = world.game().find(rest(words));
    return player ? toText(player->values) + "\n" : "nobody has this name\n";
}

std::string push(LocalWorld& world, std::istream& words) {
    int family = -1, command = -1;
    words >> family >> command;
    const std::optional<Message> message = values(words);
    if (!words.eof() || !message || family < 0 || family >= FAMILY_COUNT || command < 0)
        return "push FAMILY COMMAND {values}\n";
    world.game().tellAll(Family(family), command, *message);
    return "";
}

std::string set(LocalWorld& world, std::istream& words) {
    int id = 0;
    words >> id;
    const std::optional<Message> message = values(words);
    Player* player = world.game().find(id);
    if (!player || !message)
        return "set PLAYER {values}, seen at the next login\n";
    player->values.add(*message);
    return "";
}

template <Fault::Kind KIND>
std::string fault(LocalWorld& world, std::istream& words) {
    std::string place;
    int value = 0;
    words >> place >> value;
    world.faults().set(place == "all" ? "" : place, {KIND, value});
    return "";
}

std::string clear(LocalWorld& world, std::istream&) {
    world.faults().clear();
    return "";
}

std::string hangUp(LocalWorld& world, std::istream&) {
    world.game().hangUp();
    return "";
}

std::string tables(LocalWorld& world, std::istream& words) {
    world.game().archiveAtOnce = rest(words) != "later";
    return "";
}

const struct {
    std::string name;
    Action action;
    const char *values, *help;
} COMMANDS[] = {
    {"players", players, "", "everybody, with their numbers"},
    {"show", show, "NAME", "all that a player's client is told"},
    {"set", set, "PLAYER {cha9: 500}", "changes it, from the next login on"},
    {"push", push, "FAMILY COMMAND {cha1: 7}", "tells it to everybody who is here"},
    {"delay", fault<Fault::DELAY>, "PLACE MILLISECONDS", "answers late"},
    {"refuse", fault<Fault::REFUSE>, "PLACE ERROR", "answers with an error"},
    {"drop", fault<Fault::DROP>, "PLACE", "doesn't answer"},
    {"garble", fault<Fault::GARBLE>, "PLACE", "answers with nonsense"},
    {"clear", clear, "", "all is well again"},
    {"hangup", hangUp, "", "ends every connection"},
    {"tables", tables, "now|later", "sends the tables with the login, or when asked"},
};

}  // namespace

std::string Console::execute(const std::string& line) {
    std::istringstream words(line);
    std::string name;
    words >> name;
    for (const auto& command : COMMANDS)
        if (command.name == name)
            return command.action(_world, words);
    std::string help;
    for (const auto& command : COMMANDS)
        help += fmt::format("{:<8}{:<26}{}\n", command.name, command.values, command.help);
    return help + "A place is a request family (4), a command of it (4.1), a served file or folder, or all.\n";
}
