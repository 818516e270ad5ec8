// Console commands that skip waiting: for a level, and for an event to start or to end.
#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"

namespace world {

namespace {

std::string setLevelCommand(GameServer& server, std::istream& words) {
    Player& player = readPlayer(server, words);
    int level = 0;
    if (!(words >> level) || level < 1 || level > 1000)
        return "level PLAYER 1..1000\n";
    player.put(ServerConstants::CHARACTER_LEVEL, level)
        .put(ServerConstants::CHARACTER_EXP, Player::experienceOf(level));
    return "";
}

// The event that runs, or else the next one, or else the last one.
pugi::xml_node nearestEvent(pugi::xml_node book) {
    pugi::xml_node last;
    for (const pugi::xml_node event : book.child("events").children("event")) {
        if (dateOf(event.attribute("endDate").value()) > now())
            return event;
        last = event;
    }
    return last;
}

std::string moveEventCommand(GameServer& server, std::istream& words) {
    static const std::map<std::string, std::string> BOOKS = {
        {"pvp", "PvP"}, {"rift", "Rift"},         {"gauntlet", "Gauntlet"}, {"gvg", "GvG"},
        {"gve", "GvE"}, {"invasion", "Invasion"}, {"fishing", "Fishing"}};
    std::string type, edge;
    words >> type >> edge;
    pugi::xml_node book = BOOKS.contains(type) ? server.rules().book(BOOKS.at(type) + "EventBook") : pugi::xml_node();
    const pugi::xml_node event = nearestEvent(book);
    if (!event || (edge != "start" && edge != "end"))
        return "event pvp|rift|gauntlet|gvg|gve|invasion|fishing start|end [90s]\n";

    // Without a span the moment is already past for a client that connects now.
    const std::string span = readRest(words);
    const std::time_t moment = now() + (span.empty() ? -5 : secondsOf(span)), day = secondsOf("1d");
    pugi::xml_attribute start = event.attribute("startDate"), end = event.attribute("endDate");
    const std::time_t from = edge == "start" ? moment : std::min(dateOf(start.value()), moment - day);
    const std::time_t to = edge == "end" ? moment : std::max(dateOf(end.value()), moment + day);
    start.set_value(dateText(from).c_str());
    end.set_value(dateText(to).c_str());
    if (!book.attribute(Rules::EDITED))
        book.append_attribute(Rules::EDITED);
    Feature::run(&Feature::Hooks::tick, server);
    return dateText(from) + " to " + dateText(to) + "\n";
}

const Feature SHORTCUTS(
    {.commands = {{"level", "PLAYER LEVEL", "sets a level, from the next login on", setLevelCommand},
                  {"event", "TYPE start|end [90s]",
                   "moves an event's start or end to now, or so far from now; clients learn it when they connect",
                   moveEventCommand}}});

}  // namespace

}  // namespace world
