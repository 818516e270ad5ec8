// Enchants: identified, put into slots, rolled anew, and broken up.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/Collection.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

Collection enchants(const Request& request) {
    return {request.player(), ENCHANTS, ENCHANT_LIST, ENCHANT_UID};
}

Message roll(const Request& request, Message enchant) {
    for (IntKey stat : {ENCHANT_POWER, ENCHANT_STAMINA, ENCHANT_AGILITY})
        enchant.put(stat, 1 + request.server.random(10));
    return enchant.put(ENCHANT_MODIFIERS, {1 + request.server.random(9)});
}

Message use(const Request& request) {
    const Item item(request.get(ENCHANT_ID), ENCHANT);
    request.player().take({item});
    Collection owned = enchants(request);
    const Message enchant =
        roll(request, Message().put(ENCHANT_UID, owned.newUid()).put(ENCHANT_ID, item.id).put(ENCHANT_REROLLS, 0));
    owned.put(enchant);
    return Message(enchant).add(toMessage(item));
}

// Fills a slot, and empties others that hold the same enchant.
Message slots(Player& player, int slot, std::int64_t uid) {
    Message all = player.get(ENCHANTS);
    std::vector<std::int64_t> slots = all.get(ENCHANT_SLOTS);
    std::ranges::replace(slots, uid, std::int64_t(0));
    if (slot >= 0 && slot < int(slots.size()))
        slots[slot] = std::max(uid, std::int64_t(0));
    player.put(ENCHANTS, all.put(ENCHANT_SLOTS, slots));
    return Message().put(ENCHANT_SLOTS, slots);
}

Message equip(const Request& request) {
    const std::int64_t uid = request.get(ENCHANT_UID);
    if (uid >= 0)
        enchants(request).get(uid);
    return slots(request.player(), request.get(ENCHANT_SLOT), uid);
}

Message destroy(const Request& request) {
    const std::int64_t uid = request.get(ENCHANT_UID);
    enchants(request).get(uid);
    enchants(request).remove(uid);
    const Items given = request.server.loot(1);
    request.player().give(given);
    return slots(request.player(), -1, uid).put(ENCHANT_UID, uid).add(listOf(given));
}

Message reroll(const Request& request) {
    const Message old = enchants(request).get(request.get(ENCHANT_UID));
    const int rerolls = old.get(ENCHANT_REROLLS);
    const Items price = request.server.rules().rerollPrice({old.get(ENCHANT_ID), ENCHANT}, rerolls);
    request.player().take(price);
    const Message enchant = roll(request, old).put(ENCHANT_REROLLS, rerolls + 1);
    enchants(request).put(enchant);
    return Message(enchant).put(ITEM_REMOVED, listOf(price));
}

constexpr Command COMMANDS[] = {
    {CharacterCommand::ENCHANT_USE, use},
    {CharacterCommand::ENCHANT_EQUIP, equip},
    {CharacterCommand::ENCHANT_DESTROY, destroy},
    {CharacterCommand::ENCHANT_REROLL, reroll},
};

}  // namespace

Commands enchantCommands() {
    return COMMANDS;
}

}  // namespace world
