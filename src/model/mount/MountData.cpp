/*
 * Holds the rolled values of an owned mount in one State, which is read from a message and
 * replaced as a whole by copyData(). Stats, bonuses and the upgrade are worked out from it on each
 * call, so they follow a reroll or an upgrade at once.
 */
#include "model/mount/MountData.h"

#include <algorithm>

#include "model/craft/CraftBook.h"
#include "model/mount/MountBook.h"
#include "model/utility/Append.h"
#include "model/utility/Saturated.h"
#include "server/CharacterConstants.h"

using namespace ServerConstants;

MountData::MountData(std::int64_t uid, const Ref<MountRef>& mountRef, const State& state)
    : uid(uid),
      mountRef(mountRef),
      _state(state) {}

Ref<MountData> MountData::fromMessage(const Message& message) {
    const Ref<MountRef> kind = message.has(MOUNT_UID) ? MountBook::received(message.get(MOUNT_ID)) : nullptr;
    if (!kind)
        return nullptr;
    return make<MountData>(
        message.get(MOUNT_UID), kind,
        State{{message.get(MOUNT_POWER_MULT), message.get(MOUNT_STAMINA_MULT), message.get(MOUNT_AGILITY_MULT)},
              MountBook::lookupModifiers(message.get(MOUNT_MODIFIERS)),
              message.get(MOUNT_RANK),
              message.get(MOUNT_REROLLS)});
}

void MountData::copyData(const MountData& other) {
    _state = other._state;
    dispatchEvent(Event::CHANGE);
}

CharacterStats MountData::getStats(int tier) const {
    const int total = mountRef->mountRarityRef->getStats(_state.rank, tier);
    // Each part is rounded by itself, so together they can miss the total: 10 with shares of 0.25,
    // 0.25 and 0.5 gives 3, 3 and 5, which is 11. Hence balance() is called with the total.
    const auto part = [total](double share) { return Util::saturated(roundHalfUp(total * share)); };
    CharacterStats stats{part(_state.shares.power), part(_state.shares.stamina), part(_state.shares.agility)};
    stats.balance(total);
    return stats;
}

GameModifiers MountData::getGameModifiers() const {
    GameModifiers all = mountRef->getGameModifiers();
    // The rolled bonuses follow those of the rarity and the kind. `all` is a copy, so the shared
    // MountRef stays as it is.
    for (const Ref<RarityModifierRef>& drawn : _state.modifiers)
        Util::append(all, drawn->modifiers);
    return all;
}

Ref<CraftUpgradeRef> MountData::getUpgradeRef() const {
    const MountRarityRankRef* rank = mountRef->mountRarityRef->getRankRef(_state.rank);
    return rank ? rank->upgradeRef() : nullptr;
}
