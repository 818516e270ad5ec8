// Enchants: identified, put into slots, rolled anew, and broken up.
#include <algorithm>

#include "localworld/families/Families.h"
#include "localworld/game/Collection.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

Collection enchants(const Request& request) {
    return {request.player(), ENCHANTS, ENCHANT_LIST, ENCHANT_UID};
}

// The stats add up to a total within the range of the enchant's kind.
Message roll(const Request& request, Message enchant) {
    const GameServer& server = request.server;
    const pugi::xml_node kind = server.rules().item({enchant.get(ENCHANT_ID), ENCHANT});
    const int spread = kind.attribute("statSpread").as_int(1);
    const int total = kind.attribute("stats").as_int() - spread + server.random(2 * spread + 1);
    const int power = server.random(total / 2 + 1), stamina = server.random(total / 2 + 1);
    return enchant.put(ENCHANT_POWER, power)
        .put(ENCHANT_STAMINA, stamina)
        .put(ENCHANT_AGILITY, total - power - stamina)
        .put(ENCHANT_MODIFIERS, drawBonuses(server, "EnchantBook", kind.attribute("rarity").value(), kind));
}

Message use(const Request& request) {
    const Item item(request.get(ENCHANT_ID), ENCHANT);
    Collection owned = enchants(request);
    if (owned.size() >= request.server.rules().variable("enchantMax"))
        throw Refusal{ErrorCode::MAX_ENCHANTS};
    request.player().take({item});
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
    const pugi::xml_node slot =
        Rules::child(request.server.rules().book("EnchantBook").child("slots"), "slot", request.get(ENCHANT_SLOT));
    if (uid >= 0) {
        enchants(request).get(uid);
        if (!slot || request.player().get(CHARACTER_LEVEL) < slot.attribute("levelReq").as_int())
            throw Refusal{ErrorCode::CANNOT_USE_ITEM};
    }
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
