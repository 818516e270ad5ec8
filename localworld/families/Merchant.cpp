// Buying, selling and crafting.
#include <algorithm>
#include <map>
#include <utility>

#include "localworld/families/Families.h"
#include "localworld/game/Bonuses.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/GuildGrowth.h"
#include "localworld/game/History.h"
#include "localworld/game/Loot.h"
#include "localworld/game/Rows.h"
#include "server/CharacterConstants.h"
#include "server/GuildConstants.h"
#include "server/MerchantConstants.h"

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

// A service takes effect at once; other items go into the bag.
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
    if (type == "gold")
        return listOf(player.give({{GOLD, CURRENCY, row.attribute("value").as_int() * item.quantity}}));
    if (type == "statreset")
        return listOf({}).add(player.resetStats());
    if (type == "customize") {
        player.give({item});
        return listOf({item});
    }
    const auto refill = std::ranges::find(REFILLS, type, &std::pair<std::string_view, Currency>::first);
    if (refill == std::end(REFILLS))
        return listOf({});
    const Item units{refill->second, CURRENCY, player.capacity(refill->second) * item.quantity};
    return listOf(player.give({units})).add(player.timers());
}

// Every price that one of the item can have in a currency. Sales count whatever their dates: the client's clock may be
// on the other side of one.
std::vector<std::int64_t> pricesOf(const Rules& rules, const Item& item, int currency) {
    std::vector<std::int64_t> prices;
    if (currency == HONOR) {
        for (const pugi::xml_node offer : rules.book("GuildShopBook").children("item"))
            if (Rules::stack(offer).is(item))
                prices.push_back(offer.attribute("costHonor").as_int());
        return prices;
    }
    const int full = rules.item(item).attribute(currency == GOLD ? "costGold" : "costCredits").as_int();
    if (full <= 0 || (currency != GOLD && currency != CREDITS))
        return {};
    prices.push_back(full);
    for (const char* list : {"sales", "rotations"})
        for (const pugi::xml_node sale : rules.book("ShopBook").child(list).children("item"))
            if (Rules::stack(sale).is(item))
                prices.push_back(std::int64_t(full * sale.attribute("mult").as_double()));
    return prices;
}

void checkPrice(const Request& request, const Item& item) {
    const std::vector<std::int64_t> prices = pricesOf(request.server.rules(), item, request.get(CURRENCY_ID));
    if (prices.empty())
        throw Refusal{ErrorCode::INVALID_CURRENCY};
    if (std::ranges::none_of(prices,
                             [&](std::int64_t price) { return price * item.quantity == request.get(CURRENCY_COST); }))
        throw Refusal{ErrorCode::INVALID_COST, purse(request.player())};
}

// The guild shop sells to members of a guild that is far enough. A hall item goes to the guild, once.
Message purchaseWithHonor(const Request& request, const Item& item) {
    Player& player = request.player();
    if (!player.guild)
        throw Refusal{ErrorCode::NOT_IN_A_GUILD};
    for (const pugi::xml_node offer : request.server.rules().book("GuildShopBook").children("item"))
        if (Rules::stack(offer).is(item) &&
            offer.attribute("guildLvlReq").as_int() > player.guild->values.get(GUILD_LEVEL))
            throw Refusal{ErrorCode::GUILD_SHOP_LEVEL_REQ};
    if (item.type == GUILD_ITEM && player.guild->owns(item))
        throw Refusal{ErrorCode::ALREADY_PURCHASED};
    int& honor = player.state<Honor>().amount;
    if (honor < request.get(CURRENCY_COST))
        throw Refusal{ErrorCode::NOT_ENOUGH_HONOR};
    honor -= request.get(CURRENCY_COST);
    if (item.type != GUILD_ITEM)
        return deliver(request, item);
    player.guild->store(item);
    return listOf({});
}

Message purchaseFromPurse(const Request& request, const Item& item) {
    try {
        request.player().pay(request.get(CURRENCY_ID), request.get(CURRENCY_COST));
    } catch (const Refusal& refusal) {
        throw Refusal{refusal.code, purse(request.player())};
    }
    return deliver(request, item);
}

Message purchase(const Request& request) {
    Player& player = request.player();
    const Item item(request.message);
    if (!request.server.rules().item(item))
        throw Refusal{ErrorCode::ITEM_DOESNT_EXIST};
    if (item.quantity < 1 || item.quantity > MOST)
        throw Refusal{ErrorCode::INVALID_QTY};
    if (request.server.rules().item(item).attribute("unique").as_bool() && player.quantity(item) + item.quantity > 1)
        throw Refusal{ErrorCode::ALREADY_PURCHASED};
    checkPrice(request, item);
    const Item price{request.get(CURRENCY_ID), CURRENCY, request.get(CURRENCY_COST)};
    Message reply = price.id == HONOR ? purchaseWithHonor(request, item) : purchaseFromPurse(request, item);
    notePurchase(player, item, price, itemsOf(reply));
    return reply.put(ITEM_ID, item.id).put(ITEM_TYPE, item.type).add(purse(player));
}

Message sell(const Request& request) {
    const Item item(request.message);
    const int price = request.server.rules().item(item).attribute("sellGold").as_int(1);
    request.player().take({item});
    request.player().give({{GOLD, CURRENCY, price * std::min(item.quantity, MOST)}});
    return listOf({}).add(purse(request.player()));
}

Message contents(const Request& request) {
    return listOf(contentsOf(request.server.rules(), Item(request.message)));
}

// Whether the player has ever had the item.
bool hasOwned(const Player& player, const Item& item) {
    return std::ranges::any_of(player.get(CHARACTER_INVENTORY),
                               [&](const Message& stack) { return Item(stack).is(item); });
}

// Turns one item into another. If the old piece is worn, the new one takes its slot.
Message convert(const Request& request, const Item& item, Items price, const Item& result) {
    Player& player = request.player();
    price.insert(price.begin(), item);
    player.take(price);
    player.give({result});
    Message answer = Message().put(ITEM_ADDED, listOf({result})).put(ITEM_REMOVED, listOf(price));
    std::vector<int> worn = player.get(CHARACTER_EQUIPMENT);
    if (item.type != EQUIPMENT || std::ranges::count(worn, item.id) == 0)
        return answer;
    std::ranges::replace(worn, item.id, result.id);
    player.put(CHARACTER_EQUIPMENT, worn);
    return answer.put(CHARACTER_EQUIPMENT, worn);
}

Message upgrade(const Request& request) {
    const Rules& rules = request.server.rules();
    const Item item(request.get(ITEM_ID), request.get(ITEM_TYPE));
    const pugi::xml_node path = rowAt(rules.item(item), "upgrade", request.get(CRAFT_ID));
    if (!path)
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    return convert(request, item, rules.upgradePrice(path.attribute("link").value()),
                   {path.attribute("id").as_int(), item.type});
}

// An item becomes a target that its row names, at that target's price, or another upgrade of the piece that it was
// made of, at the price of its rarity.
Message reforge(const Request& request) {
    const Rules& rules = request.server.rules();
    const Item item(request.get(ITEM_ID), request.get(ITEM_TYPE));
    const Item result(request.get(ITEM_RESULT_ID), request.get(ITEM_RESULT_TYPE));
    const pugi::xml_node origin = originOf(rules, item), costs = rules.book("CraftBook").child("reforges");
    pugi::xml_node cost;
    if (const pugi::xml_node target = Rules::child(rules.item(item), "reforge", result.id))
        cost = costs.find_child_by_attribute("reforge", "link", target.attribute("link").value());
    else if (Rules::child(origin, "upgrade", item.id) && Rules::child(origin, "upgrade", result.id))
        cost = costs.find_child_by_attribute("reforge", "rarity", origin.attribute("rarity").value());
    if (!cost || result.type != item.type || result.id == item.id)
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    return convert(request, item, Rules::stacks(cost.child("requirements")), result);
}

bool isExchangeable(const Rules& rules, const Item& item) {
    const pugi::xml_node row = originOf(rules, item);
    const bool usual = item.type == EQUIPMENT || item.type == RUNE || item.type == ENCHANT || item.type == MOUNT;
    return row.attribute("exchangeable").as_bool(usual) && rules.rarityOf(row).attribute("exchangeable").as_bool(true);
}

// Worn equipment cannot be exchanged.
Message exchange(const Request& request) {
    Player& player = request.player();
    const Items removed = itemsOf(request.message);
    for (const Item& item : removed) {
        const auto worn = item.type == EQUIPMENT ? std::ranges::count(player.get(CHARACTER_EQUIPMENT), item.id) : 0;
        if (item.quantity < 1 || item.quantity > MOST)
            throw Refusal{ErrorCode::INVALID_QTY};
        if (!isExchangeable(request.server.rules(), item))
            throw Refusal{ErrorCode::INVALID_ITEM};
        if (item.quantity > player.quantity(item) - worn)
            throw Refusal{ErrorCode::DONT_OWN_ITEM};
    }
    const Items added = scrapOf(request.server.rules(), removed);
    player.take(removed);
    player.give(added);
    return Message().put(ITEM_ADDED, listOf(added)).put(ITEM_REMOVED, listOf(removed));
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
    const pugi::xml_node first = request.server.rules().book("CraftBook").find_node([](pugi::xml_node node) {
        return std::string_view(node.name()) == "trade";
    });
    const pugi::xml_node recipe = rowAt(first.parent(), "trade", request.get(CRAFT_ID));
    for (const pugi::xml_node reveal : recipe.children("reveal"))
        if (!hasOwned(request.player(), Rules::stack(reveal)))
            throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    return make(request, recipe);
}

Message fusion(const Request& request) {
    const Item recipe(request.get(ITEM_ID), FUSION);
    if (!hasOwned(request.player(), recipe))
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    return make(request, request.server.rules().item(recipe));
}

constexpr Command COMMANDS[] = {
    {MerchantCommand::ITEM_PURCHASE, purchase}, {MerchantCommand::ITEM_SELL, sell},
    {MerchantCommand::ITEM_CONTENTS, contents}, {MerchantCommand::ITEM_UPGRADE, upgrade},
    {MerchantCommand::ITEM_EXCHANGE, exchange}, {MerchantCommand::ITEM_TRADE, trade},
    {MerchantCommand::ITEM_FUSION, fusion},     {MerchantCommand::ITEM_REFORGE, reforge},
};

}  // namespace

// Each piece gives one material of its rarity.
Items scrapOf(const Rules& rules, const Items& items) {
    static const std::map<std::string_view, int> SCRAP = {{"fine", 5}, {"rare", 6}, {"epic", 7}, {"relic", 7}};
    constexpr int COMMON_SCRAP = 2;
    std::map<int, int> quantities;
    for (const Item& item : items) {
        const auto found = SCRAP.find(originOf(rules, item).attribute("rarity").value());
        quantities[found == SCRAP.end() ? COMMON_SCRAP : found->second] += item.quantity;
    }
    Items scrap;
    for (const auto& [material, quantity] : quantities)
        scrap.emplace_back(material, MATERIAL, quantity);
    return scrap;
}

void payPrice(const Request& request, const Item& item) {
    checkPrice(request, item);
    request.player().pay(request.get(CURRENCY_ID), request.get(CURRENCY_COST));
}

Commands merchantCommands() {
    return COMMANDS;
}

}  // namespace world
