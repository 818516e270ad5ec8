#include "localworld/game/Loot.h"

#include <algorithm>

#include "localworld/game/GameServer.h"

namespace world {

namespace {

constexpr int WOODEN_CHEST = 5, RED_DRAUGHT = 2;
const Item CHEST_GOLD(GOLD, CURRENCY, 50);
// The contents of a box whose row names no odds, currency or items.
const Items GIFT{{GOLD, CURRENCY, 500}, {RED_DRAUGHT, CONSUMABLE, 3}};

struct Drop {
    Item item;
    std::string_view rarity;
    int tier;
};

// Upgraded pieces have no rarity of their own; they, and all that is special, are never found.
std::vector<Drop> dropsOf(const Rules& rules, ItemType type) {
    const auto [book, name] = type == EQUIPMENT  ? std::pair("EquipmentBook", "equipment")
                              : type == MATERIAL ? std::pair("MaterialBook", "material")
                                                 : std::pair("ConsumableBook", "consumable");
    std::vector<Drop> drops;
    for (const pugi::xml_node row : rules.book(book).children(name)) {
        const std::string_view rarity = row.attribute("rarity").value();
        if (!rarity.empty() && rarity != "keepsake" && !row.attribute("unique").as_bool() &&
            row.attribute("lootDisplay").as_bool(true))
            drops.push_back({{row.attribute("id").as_int(), type}, rarity, row.attribute("tier").as_int()});
    }
    return drops;
}

pugi::xml_node oddsOf(const Rules& rules, const Item& box) {
    return rules.book("ProbabilityBook")
        .find_child_by_attribute("probability", "link", rules.item(box).attribute("probability").value());
}

// The gear of the rarity that a row of odds names.
Items prizesOf(const Rules& rules, pugi::xml_node chance) {
    Items items;
    for (const Drop& drop : dropsOf(rules, EQUIPMENT))
        if (drop.rarity == chance.attribute("link").value())
            items.push_back(drop.item);
    return items;
}

pugi::xml_node drawRarity(const GameServer& server, pugi::xml_node odds) {
    constexpr int FINE = 100;
    int total = 0;
    for (const pugi::xml_node chance : odds.children("rarity"))
        total += int(chance.attribute("perc").as_double() * FINE);
    int roll = server.random(total);
    for (const pugi::xml_node chance : odds.children("rarity"))
        if ((roll -= int(chance.attribute("perc").as_double() * FINE)) < 0)
            return chance;
    return {};
}

}  // namespace

void addToStacks(Items& stacks, const Item& added) {
    const auto stack = std::ranges::find_if(stacks, [&](const Item& other) { return other.is(added); });
    if (stack == stacks.end())
        stacks.push_back(added);
    else
        stack->quantity += added.quantity;
}

Items drawLoot(const GameServer& server, int count, int tier) {
    static constexpr ItemType TYPES[] = {EQUIPMENT, MATERIAL, CONSUMABLE};
    Items loot;
    for (int i = 0; i < count; i++) {
        std::vector<Drop> drops = dropsOf(server.rules(), TYPES[server.random(std::size(TYPES))]);
        if (tier != ANY_TIER && std::ranges::count(drops, tier, &Drop::tier) > 0)
            std::erase_if(drops, [tier](const Drop& drop) { return drop.tier != tier; });
        if (!drops.empty())
            loot.push_back(drops[server.random(int(drops.size()))].item);
    }
    return loot;
}

Items contentsOf(const Rules& rules, const Item& box) {
    const pugi::xml_node row = rules.item(box), odds = oddsOf(rules, box);
    if (box.type != CONSUMABLE || row.attribute("type").value() != std::string_view("loot"))
        return {};
    if (const int currency = row.attribute("currencyID").as_int())
        return {{currency, CURRENCY, row.attribute("value").as_int(1)}};
    if (!odds)
        return row.child("item") ? Rules::stacks(row) : GIFT;
    Items contents;
    for (const pugi::xml_node chance : odds.children("rarity"))
        std::ranges::copy(prizesOf(rules, chance), std::back_inserter(contents));
    if (box.id == WOODEN_CHEST)
        contents.push_back(CHEST_GOLD);
    return contents;
}

// A box holds one of its prizes and its gold; one without odds holds all its contents.
Items openBoxes(const GameServer& server, const Item& boxes) {
    const pugi::xml_node odds = oddsOf(server.rules(), boxes);
    Items found;
    for (int i = 0; odds && i < boxes.quantity; i++)
        if (const Items choice = prizesOf(server.rules(), drawRarity(server, odds)); !choice.empty())
            addToStacks(found, choice[server.random(int(choice.size()))]);
    for (const Item& item : contentsOf(server.rules(), boxes))
        if (!odds || item.type == CURRENCY)
            addToStacks(found, {item.id, item.type, item.quantity * boxes.quantity});
    return found;
}

std::vector<int> drawBonuses(const GameServer& server, const char* book, std::string_view rarity,
                             pugi::xml_node range) {
    std::vector<int> pool, drawn;
    for (const pugi::xml_node bonus : server.rules().book(book).child("modifiers").children("modifier"))
        if (bonus.attribute("rarity").value() == rarity)
            pool.push_back(bonus.attribute("id").as_int());
    const int least = range.attribute("modsMin").as_int(), most = range.attribute("modsMax").as_int();
    for (int count = least + server.random(most - least + 1); count > 0 && !pool.empty(); --count) {
        const auto bonus = pool.begin() + server.random(int(pool.size()));
        drawn.push_back(*bonus);
        pool.erase(bonus);
    }
    return drawn;
}

}  // namespace world
