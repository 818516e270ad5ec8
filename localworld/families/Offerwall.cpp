// Grants offer-wall credits from the console, and pays them out at the client's next check.
#include "localworld/game/Offerwall.h"

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/Feature.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

Message& OfferwallLog::add(int credits, std::time_t date) {
    const int id = int(offers.size()) + 1;
    return offers.emplace_back()
        .put(OFFERWALL_ID, id)
        .put(OFFERWALL_CREATE_DATE, recordDate(date))
        .put(OFFERWALL_CREDITS, credits)
        .put(OFFERWALL_EVENT_ID, "offer-" + std::to_string(id))
        .put(OFFERWALL_LOOTED, false);
}

namespace {

std::string grantOffer(GameServer& server, std::istream& words) {
    Player& player = readPlayer(server, words);
    int credits = 0;
    if (!(words >> credits) || credits <= 0)
        return "offer PLAYER CREDITS\n";
    player.state<OfferwallLog>().add(credits, now());
    return "";
}

Message checkOfferwall(const Request& request) {
    Player& player = request.player();
    const int before = player.get(CHARACTER_CREDITS);
    for (Message& offer : player.state<OfferwallLog>().offers) {
        if (!offer.get(OFFERWALL_LOOTED))
            player.give({{CREDITS, CURRENCY, offer.get(OFFERWALL_CREDITS)}});
        offer.put(OFFERWALL_LOOTED, true);
    }
    return Message()
        .put(OFFERWALL_CREDITS, player.get(CHARACTER_CREDITS) - before)
        .put(CHARACTER_GOLD, player.get(CHARACTER_GOLD))
        .put(CHARACTER_CREDITS, player.get(CHARACTER_CREDITS));
}

const Feature OFFERWALL_FEATURE({.commands = {{"offer", "PLAYER CREDITS",
                                               "grants offer-wall credits, paid at the next login", grantOffer}}});

constexpr Command OFFERWALL_COMMANDS[] = {{CharacterCommand::CHECK_OFFERWALL, checkOfferwall}};

}  // namespace

Commands offerwallCommands() {
    return OFFERWALL_COMMANDS;
}

}  // namespace world
