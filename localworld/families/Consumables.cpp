// Consumables used from the bag: boxes, timed boosts, and changes of the character.
#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/Feature.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "localworld/game/Record.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr int MOST_USED = 1000, SKIN_COLORS = 20;

struct BoostClock {
    static constexpr const char* NAME = "boosts";
    void keep(Archive& archive) { archive("read", read); }
    // When the times of the player's boosts were last brought up to date.
    std::int64_t read = 0;
};

void runDownBoosts(Player& player) {
    const std::int64_t time = nowMilliseconds(), before = std::exchange(player.state<BoostClock>().read, time);
    const std::int64_t passed = before ? std::max<std::int64_t>(0, time - before) : 0;
    Messages running;
    for (Message boost : player.get(CHARACTER_CONSUMABLE_MODIFIERS))
        if (const std::int64_t left = boost.get(ITEM_MILLISECONDS) - passed; left > 0)
            running.push_back(boost.put(ITEM_MILLISECONDS, left));
    player.put(CHARACTER_CONSUMABLE_MODIFIERS, std::move(running));
}

bool shareModifier(pugi::xml_node first, pugi::xml_node second) {
    return first.find_node([&](pugi::xml_node own) {
        const std::string_view type = own.attribute("type").value();
        return !type.empty() &&
               second.find_node([&](pugi::xml_node other) { return other.attribute("type").value() == type; });
    });
}

// A boost takes the place of all that give a bonus of the same type.
Message startBoost(const Rules& rules, Player& player, const Item& item) {
    runDownBoosts(player);
    const pugi::xml_node row = rules.item(item);
    Messages boosts = player.get(CHARACTER_CONSUMABLE_MODIFIERS);
    std::erase_if(boosts, [&](const Message& boost) {
        return shareModifier(row, rules.item({boost.get(ITEM_ID), CONSUMABLE}));
    });
    boosts.push_back(Message().put(ITEM_ID, item.id).put(ITEM_MILLISECONDS, row.attribute("value").as_llong()));
    player.put(CHARACTER_CONSUMABLE_MODIFIERS, boosts);
    return Message().put(CHARACTER_CONSUMABLE_MODIFIERS, std::move(boosts));
}

Message giveLooksService(const Rules& rules, Player& player) {
    for (const Item& service : rules.all(SERVICE))
        if (rules.item(service).attribute("type").value() == std::string_view("customize")) {
            player.give({service});
            return listOf({service});
        }
    return listOf({});
}

Message applyConsumable(const GameServer& server, Player& player, const Item& item, std::string_view type) {
    if (type == "loot")
        return listOf(player.give(openBoxes(server, item)));
    if (type == "modifiers")
        return startBoost(server.rules(), player, item);
    if (type == "statreset")
        return player.resetStats();
    if (type == "customize")
        return giveLooksService(server.rules(), player);
    player.put(CHARACTER_SKIN_COLOR, server.random(SKIN_COLORS));
    return Message().put(CHARACTER_SKIN_COLOR, player.get(CHARACTER_SKIN_COLOR));
}

// Keys and potions are for dungeons and battles. Only boxes are opened several at a time.
Message useConsumable(const Request& request) {
    static constexpr std::string_view USABLE[] = {"loot", "modifiers", "statreset", "customize", "skincolor"};
    Player& player = request.player();
    const Item item(request.get(ITEM_ID), CONSUMABLE, request.get(ITEM_QTY, 1));
    const std::string_view type = request.server.rules().item(item).attribute("type").value();
    if (item.quantity < 1 || item.quantity > (type == "loot" ? MOST_USED : 1))
        throw Refusal{ErrorCode::INVALID_QTY};
    if (std::ranges::count(USABLE, type) == 0)
        throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    player.take({item});
    countInRecord(player, CHARACTER_CONSUMABLES_USED, item.quantity);
    return applyConsumable(request.server, player, item, type).add(toMessage(item));
}

std::string giveItem(GameServer& server, std::istream& words) {
    Player& player = readPlayer(server, words);
    std::string type;
    int id = 0, quantity = 0;
    words >> type >> id;
    if (!(words >> quantity))
        quantity = 1;
    pugi::xml_document named;
    pugi::xml_node row = named.append_child("item");
    row.append_attribute("type") = type.c_str();
    const Item item(id, Rules::stack(row).type, quantity);
    if (!server.rules().item(item))
        return "the types are equipment material currency consumable service familiar fusion mount rune guild enchant "
               "fish bait bobber; the ids are in their tables, such as MountBook.xml\n";
    if (quantity < 1)
        throw Refusal{ErrorCode::INVALID_QTY};
    GameServer::tell(player, CHARACTER_DALC, CharacterCommand::ADJUST_ITEMS,
                     Message().put(ITEM_ADDED, listOf(player.give({item}))).put(ITEM_REMOVED, listOf({})));
    return {};
}

void tellBoosts(GameServer&, Player& player, Message& record) {
    runDownBoosts(player);
    record.put(CHARACTER_CONSUMABLE_MODIFIERS, player.get(CHARACTER_CONSUMABLE_MODIFIERS));
}

// So that a boost that has run out counts in no fight.
void tickBoosts(GameServer& server) {
    for (const auto& player : server.players())
        if (player->session)
            runDownBoosts(*player);
}

const Feature CONSUMABLES({.login = tellBoosts,
                           .tick = tickBoosts,
                           .commands = {{"give", "PLAYER TYPE ID [QUANTITY]", "gives an item: give me consumable 5 3",
                                         giveItem}}});

constexpr Command CONSUMABLE_COMMANDS[] = {
    {CharacterCommand::USE_CONSUMABLE, useConsumable},
};

}  // namespace

Commands consumableCommands() {
    return CONSUMABLE_COMMANDS;
}

}  // namespace world
