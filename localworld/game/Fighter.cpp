#include "localworld/game/Fighter.h"

#include <algorithm>
#include <cmath>

#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

void setStats(Fighter& fighter, double power, double stamina, double agility) {
    const auto points = [](double stat) { return std::max(1, int(std::lround(std::min(stat, 1e6)))); };
    fighter.power = points(power);
    fighter.stamina = points(stamina);
    fighter.agility = points(agility);
    fighter.health = fighter.healthTotal = 20 + 10 * fighter.stamina;
}

}  // namespace

Fighter Fighter::ofPlayer(const GameServer& server, const Player& player) {
    const Rules& rules = server.rules();
    const pugi::xml_node base = rules.variables("characterBase");
    std::string abilities = rules.variables("abilitiesDefault").text().get();
    double power = player.get(CHARACTER_POWER) + base.attribute("power").as_int();
    double stamina = player.get(CHARACTER_STAMINA) + base.attribute("stamina").as_int();
    double agility = player.get(CHARACTER_AGILITY) + base.attribute("agility").as_int();
    for (int piece : player.get(CHARACTER_EQUIPMENT)) {
        const pugi::xml_node row = rules.item({piece, EQUIPMENT});
        power += row.attribute("power").as_int();
        stamina += row.attribute("stamina").as_int();
        agility += row.attribute("agility").as_int();
        if (row.attribute("type").value() == std::string_view("mainhand") && row.attribute("abilities"))
            abilities = row.attribute("abilities").value();
    }
    Fighter fighter;
    setStats(fighter, power, stamina, agility);
    fighter.id = player.id();
    fighter.type = PLAYER;
    fighter.abilities = rules.abilities(abilities);
    return fighter;
}

Fighter Fighter::ofFamiliar(const GameServer& server, int familiar, const Player& owner) {
    const pugi::xml_node row = server.rules().item({familiar, world::FAMILIAR});
    const double strength = ofPlayer(server, owner).strength();
    Fighter fighter;
    setStats(fighter, strength * row.attribute("powerMult").as_double(),
             strength * row.attribute("staminaMult").as_double(), strength * row.attribute("agilityMult").as_double());
    fighter.id = familiar;
    fighter.type = FAMILIAR;
    fighter.abilities = server.rules().abilities(row.attribute("abilities").value());
    return fighter;
}

Fighter Fighter::ofNpc(const GameServer& server, int npc, double strength) {
    pugi::xml_node row = server.rules().book("NPCBook").child("npc");
    for (int i = 0; i < npc; i++)
        row = row.next_sibling("npc");
    Fighter fighter;
    setStats(fighter, strength * 0.12, strength * 0.16, strength * 0.15);
    fighter.id = npc;
    fighter.abilities = server.rules().abilities(row.attribute("abilities").value());
    return fighter;
}

std::vector<Fighter> Fighter::encounter(const GameServer& server, const std::string& link, double strength) {
    const auto linked = [&](const char* book, const char* row, const char* name) {
        return server.rules().book(book).find_child_by_attribute(row, "link", name);
    };
    std::vector<Fighter> fighters;
    for (const pugi::xml_node npc : linked("EncounterBook", "encounter", link.c_str()).children("npc"))
        fighters.push_back(
            ofNpc(server, Rules::placeOf(linked("NPCBook", "npc", npc.attribute("link").value())), strength));
    return fighters;
}

std::vector<Fighter> Fighter::party(const GameServer& server, const Player& player, const Messages& teammates) {
    constexpr std::size_t MOST = 5;
    std::vector<Fighter> party = {ofPlayer(server, player)};
    for (const Message& mate : teammates) {
        const int id = mate.get(TEAMMATE_ID);
        const Player* friendly = mate.get(TEAMMATE_TYPE) == 1 ? server.find(id) : nullptr;
        if (party.size() == MOST || friendly == &player)
            continue;
        if (friendly)
            party.push_back(ofPlayer(server, *friendly));
        else if (server.rules().item({id, world::FAMILIAR}))
            party.push_back(ofFamiliar(server, id, player));
    }
    for (Fighter& fighter : party) {
        fighter.index = int(&fighter - party.data());
        fighter.controller = player.id();
    }
    return party;
}

void Fighter::heal(int points) {
    health = std::clamp(health + points, 0, healthTotal);
}

}  // namespace world
