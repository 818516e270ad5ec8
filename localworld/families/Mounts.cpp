// Mounts: summoned, ridden, improved, and set free.
#include "localworld/families/Families.h"
#include "localworld/game/Collection.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Loot.h"
#include "server/CharacterConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

Collection mounts(const Request& request) {
    return {request.player(), MOUNTS, MOUNT_LIST, MOUNT_UID};
}

pugi::xml_node kindOf(const Request& request, const Message& mount) {
    return request.server.rules().item({mount.get(MOUNT_ID), MOUNT});
}

// The ranks and the number of bonuses of all mounts of that rarity.
pugi::xml_node rarityOf(const Request& request, const Message& mount) {
    const pugi::xml_node rarities = request.server.rules().book("MountBook").child("rarities");
    return rarities.find_child_by_attribute("rarity", "link", kindOf(request, mount).attribute("rarity").value());
}

// The shares of the three stats add up to 1. A kind may have fixed ones.
Message roll(const Request& request, Message mount) {
    const pugi::xml_node kind = kindOf(request, mount);
    const auto share = [&](const char* stat) {
        return kind.attribute(stat).as_float(float(20 + request.server.random(30)) / 100);
    };
    const float power = share("power"), stamina = share("stamina");
    return mount.put(MOUNT_POWER_MULT, power)
        .put(MOUNT_STAMINA_MULT, stamina)
        .put(MOUNT_AGILITY_MULT, 1 - power - stamina)
        .put(MOUNT_MODIFIERS,
             drawBonuses(request.server, "MountBook", kind.attribute("rarity").value(), rarityOf(request, mount)));
}

Message use(const Request& request) {
    const Item item(request.get(MOUNT_ID), MOUNT);
    Collection owned = mounts(request);
    if (owned.size() >= request.server.rules().variable("mountMax"))
        throw Refusal{ErrorCode::MAX_MOUNTS};
    request.player().take({item});
    const Message mount =
        roll(request,
             Message().put(MOUNT_UID, owned.newUid()).put(MOUNT_ID, item.id).put(MOUNT_RANK, 0).put(MOUNT_REROLLS, 0));
    owned.put(mount);
    return Message(mount).add(toMessage(item));
}

Message ride(Player& player, std::int64_t uid) {
    player.put(MOUNTS, Message(player.get(MOUNTS)).put(MOUNT_EQUIPPED, uid));
    return Message().put(MOUNT_EQUIPPED, uid);
}

Message equip(const Request& request) {
    const std::int64_t uid = request.get(MOUNT_UID);
    if (uid >= 0)
        mounts(request).get(uid);
    return ride(request.player(), uid);
}

Message destroy(const Request& request) {
    Player& player = request.player();
    const std::int64_t uid = request.get(MOUNT_UID), ridden = player.get(MOUNTS).get(MOUNT_EQUIPPED);
    mounts(request).get(uid);
    mounts(request).remove(uid);
    const Items given = request.server.loot(1);
    player.give(given);
    return ride(player, ridden == uid ? -1 : ridden).put(MOUNT_UID, uid).add(listOf(given));
}

// The answer is the mount as it is now.
Message improve(const Request& request, Message mount, const Items& price) {
    request.player().take(price);
    mounts(request).put(mount);
    return mount.put(ITEM_REMOVED, listOf(price));
}

Message reroll(const Request& request) {
    const Message old = mounts(request).get(request.get(MOUNT_UID));
    if (!kindOf(request, old).attribute("rerollable").as_bool(true))
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    const int rerolls = old.get(MOUNT_REROLLS);
    return improve(request, roll(request, old).put(MOUNT_REROLLS, rerolls + 1),
                   request.server.rules().rerollPrice({old.get(MOUNT_ID), MOUNT}, rerolls));
}

Message upgrade(const Request& request) {
    Message mount = mounts(request).get(request.get(MOUNT_UID));
    const Rules& rules = request.server.rules();
    const pugi::xml_attribute next =
        Rules::child(rarityOf(request, mount), "rank", mount.get(MOUNT_RANK)).attribute("upgrade");
    if (!next)
        throw Refusal{ErrorCode::CRAFT_REQUIREMENTS};
    return improve(request, mount.put(MOUNT_RANK, mount.get(MOUNT_RANK) + 1), rules.upgradePrice(next.value()));
}

Message cosmetic(const Request& request) {
    Player& player = request.player();
    player.put(MOUNTS, Message(player.get(MOUNTS)).put(MOUNT_COSMETIC, request.get(MOUNT_ID)));
    return {};
}

constexpr Command COMMANDS[] = {
    {CharacterCommand::MOUNT_USE, use},           {CharacterCommand::MOUNT_EQUIP, equip},
    {CharacterCommand::MOUNT_DESTROY, destroy},   {CharacterCommand::MOUNT_REROLL, reroll},
    {CharacterCommand::MOUNT_COSMETIC, cosmetic}, {CharacterCommand::MOUNT_UPGRADE, upgrade},
};

}  // namespace

Commands mountCommands() {
    return COMMANDS;
}

}  // namespace world
