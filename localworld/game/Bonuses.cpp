#include "localworld/game/Bonuses.h"

#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/game/Guild.h"
#include "localworld/game/Player.h"
#include "localworld/game/Rules.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

pugi::xml_node originOf(const Rules& rules, const Item& item) {
    const pugi::xml_node row = rules.item(item);
    if (!row.attribute("rarity"))
        for (const pugi::xml_node lower : row.parent().children(row.name()))
            if (Rules::child(lower, "upgrade", item.id))
                return originOf(rules, {lower.attribute("id").as_int(), item.type});
    return row;
}

namespace {

// An announced date comes before the day of the week.
pugi::xml_node bonusOfTheDay(const Rules& rules) {
    // The first day of 1970 was a Thursday.
    static constexpr std::string_view DAYS[] = {"thursday", "friday",  "saturday", "sunday",
                                                "monday",   "tuesday", "wednesday"};
    const int today = dayOf(now());
    const pugi::xml_node book = rules.book("DailyBonusBook");
    const pugi::xml_node special = book.find_child([=](pugi::xml_node row) {
        return row.attribute("date") && dayOf(dateOf(row.attribute("date").value())) == today;
    });
    return special ? special : book.find_child_by_attribute("day", DAYS[today % std::size(DAYS)].data());
}

}  // namespace

Bonuses::Bonuses(const Rules& rules, const Player& player) {
    extras = {rules.variables("modifiersBase"), rules.variables("characterBase")};
    for (const int rune : player.get(RUNE_SLOTS))
        extras.push_back(originOf(rules, {rune, RUNE}));
    addEquipment(rules, player);
    addEnchants(rules, player);
    addMount(rules, player);
    for (const Message& boost : player.get(CHARACTER_CONSUMABLE_MODIFIERS))
        extras.push_back(rules.item({boost.get(ITEM_ID), CONSUMABLE}));
    extras.push_back(bonusOfTheDay(rules));
    if (player.guild)
        std::ranges::copy(player.guild->perks(rules), std::back_inserter(extras));
}

double Bonuses::total(std::string_view type) const {
    double total = 0;
    for (const auto* rows : {&pieces, &extras})
        for (const pugi::xml_node row : *rows)
            total += Rules::modifier(row, type);
    return total;
}

void Bonuses::addEquipment(const Rules& rules, const Player& player) {
    for (const int piece : player.get(CHARACTER_EQUIPMENT)) {
        const pugi::xml_node row = rules.item({piece, EQUIPMENT});
        power += row.attribute("power").as_int();
        stamina += row.attribute("stamina").as_int();
        agility += row.attribute("agility").as_int();
        pieces.push_back(originOf(rules, {piece, EQUIPMENT}));
    }
    for (const pugi::xml_node set : rules.book("EquipmentBook").children("equipmentset")) {
        const auto worn = std::ranges::count_if(pieces, [set](pugi::xml_node piece) {
            return !Rules::child(set, "equipment", piece.attribute("id").as_int(-1)).empty();
        });
        for (const pugi::xml_node bonus : set.children("bonus"))
            if (worn >= bonus.attribute("count").as_int())
                extras.push_back(bonus);
    }
}

void Bonuses::addEnchants(const Rules& rules, const Player& player) {
    const Message& owned = player.get(ENCHANTS);
    for (const Message& enchant : owned.get(ENCHANT_LIST)) {
        if (std::ranges::count(owned.get(ENCHANT_SLOTS), enchant.get(ENCHANT_UID)) == 0)
            continue;
        power += enchant.get(ENCHANT_POWER);
        stamina += enchant.get(ENCHANT_STAMINA);
        agility += enchant.get(ENCHANT_AGILITY);
        addRows(rules.book("EnchantBook"), enchant.get(ENCHANT_MODIFIERS));
    }
}

void Bonuses::addMount(const Rules& rules, const Player& player) {
    const Message& owned = player.get(MOUNTS);
    const pugi::xml_node book = rules.book("MountBook");
    for (const Message& mount : owned.get(MOUNT_LIST)) {
        if (mount.get(MOUNT_UID) != owned.get(MOUNT_EQUIPPED))
            continue;
        const pugi::xml_node kind = rules.item({mount.get(MOUNT_ID), MOUNT});
        const pugi::xml_node rarity =
            book.child("rarities").find_child_by_attribute("rarity", "link", kind.attribute("rarity").value());
        const pugi::xml_node rank = Rules::child(rarity, "rank", mount.get(MOUNT_RANK));
        const double total =
            Rules::child(rank, "tier", player.get(CHARACTER_ZONE_COMPLETED) + 1).attribute("stats").as_int();
        power += total * mount.get(MOUNT_POWER_MULT);
        stamina += total * mount.get(MOUNT_STAMINA_MULT);
        agility += total * mount.get(MOUNT_AGILITY_MULT);
        extras.insert(extras.end(), {rarity, kind});
        addRows(book, mount.get(MOUNT_MODIFIERS));
    }
}

void Bonuses::addRows(pugi::xml_node book, const std::vector<int>& ids) {
    for (const int id : ids)
        extras.push_back(Rules::child(book.child("modifiers"), "modifier", id));
}

}  // namespace world
