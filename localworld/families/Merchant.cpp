// Buying, selling and crafting. The price is what the client has shown.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

constexpr int MOST = 10'000;

Message purse(const Player& player) {
    Message purse;
    copyValues(player.values, purse, CHARACTER_GOLD, CHARACTER_CREDITS, CHARACTER_SHOP_ROTATION_ID,
               CHARACTER_SHOP_ROTATION_MILLISECONDS);
    return purse;
}

// Services do at once what they are for; the others come into the bag.
Message deliver(const Request& request, const Item& item) {
    static const std::pair<std::string_view, Currency> REFILLS[] = {
        {"energy", ENERGY}, {"tickets", TICKETS}, {"shards", SHARDS}, {"tokens", TOKENS}, {"badges", BADGES}};
    Player& player = request.player();
    if (item.type != SERVICE) {
        player.give({item});
        return listOf({item});
    }
    const pugi::xml_node row = request.server.rules().item(item);
    const std::string_view type = row.attribute("type").value();
    const int amount = row.attribute("value").as_int(10);
    if (type == "gold") {
        player.give({{GOLD, CURRENCY, amount}});
        return listOf({});
    }
    if (type == "statreset")
        return listOf({}).add(player.resetStats());
    if (type == "customize") {
        player.give({item});
        return listOf({item});
    }
    const auto refill = std::ranges::find(REFILLS, type, &std::pair<std::string_view, Currency>::first);
    if (refill != std::end(REFILLS))
        player.give({{refill->second, CURRENCY, amount}});
    return listOf({}).add(player.timers());
}

Message purchase(const Request& request) {
    Player& player = request.player();
    const Item item(request.message);
    if (!request.server.rules().item(item))
        throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
    if (item.quantity < 1 || item.quantity > MOST)
        throw Refusal{ErrorCode::INVALID_QTY};
    player.pay(request.get(CURRENCY_ID), request.get(CURRENCY_COST));
    return deliver(request, item).put(ITEM_ID, item.id).put(ITEM_TYPE, item.type).add(purse(player));
}

Message sell(const Request& request) {
    const Item item(request.message);
    request.player().take({item});
    request.player().give({{GOLD, CURRENCY, std::min(item.quantity, MOST)}});
    return listOf({}).add(purse(request.player()));
}

Message contents(const Request& request) {
    return listOf(request.server.loot(3));
}

// What one thing becomes of another.
Message craft(const Request& request, const Items& removed, const Items& added) {
    Player& player = request.player();
    player.take(removed);
    player.give(added);
    return Message().put(ITEM_ADDED, listOf(added)).put(ITEM_REMOVED, listOf(removed));
}

Message upgrade(const Request& request) {
    const Item item(request.get(ITEM_ID), request.get(ITEM_TYPE));
    pugi::xml_node path = request.server.rules().item(item).child("upgrade");
    for (int i = 0; i < request.get(CRAFT_ID) && path; i++)
        path = path.next_sibling("upgrade");
    if (!path)
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    return craft(request, {item}, {{path.attribute("id").as_int(), item.type}});
}

Message reforge(const Request& request) {
    const Item item(request.get(ITEM_ID), request.get(ITEM_TYPE));
    const Item result(request.get(ITEM_RESULT_ID), request.get(ITEM_RESULT_TYPE));
    if (!request.server.rules().item(result))
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    return craft(request, {item}, {result});
}

Message exchange(const Request& request) {
    const Items items = itemsOf(request.message);
    return craft(request, items, request.server.loot(items.empty() ? 0 : 1));
}

// A row with requirements and a result. The client takes the ingredients out by itself.
Message make(const Request& request, pugi::xml_node recipe) {
    const Items made = Rules::stacks(recipe.child("result"));
    if (made.empty())
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    request.player().take(Rules::stacks(recipe.child("requirements")));
    request.player().give({made.front()});
    return toMessage(made.front()).add(request.player().timers());
}

Message trade(const Request& request) {
    pugi::xml_node recipe = request.server.rules().book("CraftBook").find_node([](pugi::xml_node node) {
        return std::string_view(node.name()) == "trade";
    });
    for (int i = 0; i < request.get(CRAFT_ID) && recipe; i++)
        recipe = recipe.next_sibling("trade");
    return make(request, recipe);
}

Message fusion(const Request& request) {
    return make(request, request.server.rules().item({request.get(ITEM_ID), FUSION}));
}

Message steamPurchase(const Request& request) {
    request.player().give({{CREDITS, CURRENCY, 100}});
    return listOf({}).put(PAYMENT_CREDITS, 100).add(purse(request.player()));
}

constexpr Command COMMANDS[] = {
    {MerchantCommand::ITEM_PURCHASE, purchase},   {MerchantCommand::ITEM_SELL, sell},
    {MerchantCommand::ITEM_CONTENTS, contents},   {MerchantCommand::ITEM_UPGRADE, upgrade},
    {MerchantCommand::ITEM_EXCHANGE, exchange},   {MerchantCommand::ITEM_TRADE, trade},
    {MerchantCommand::ITEM_FUSION, fusion},       {MerchantCommand::ITEM_REFORGE, reforge},
    {MerchantCommand::PAYMENT_STEAM_START, done}, {MerchantCommand::PAYMENT_STEAM_COMPLETE, steamPurchase},
};

}  // namespace

Commands merchantCommands() {
    return COMMANDS;
}

}  // namespace world
