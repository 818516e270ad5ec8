/*
 * Keeps the mounts of a character, the uid of the ridden one and the look that may cover it.
 * Changes are announced with Event::CHANGE, while adding a uid that is present, or removing or
 * updating one that is not, does nothing.
 */
#include "model/mount/Mounts.h"

#include <algorithm>

#include "model/mount/MountBook.h"
#include "server/CharacterConstants.h"

using namespace ServerConstants;

Mounts::Mounts(const Message& record)
    : _equipped(record.get(MOUNTS).get(MOUNT_EQUIPPED)),
      _cosmetic(MountBook::received(record.get(MOUNTS).get(MOUNT_COSMETIC))) {
    for (const Message& entry : record.get(MOUNTS).get(MOUNT_LIST))
        if (const Ref<MountData> mount = MountData::fromMessage(entry))
            _mounts.push_back(mount);
}

Ref<MountData> Mounts::getMount(std::int64_t uid) const {
    const auto found = std::ranges::find(_mounts, uid, &MountData::uid);
    return found == _mounts.end() ? nullptr : *found;
}

void Mounts::setEquipped(const Ref<MountData>& mount) {
    // 0 stands for riding none.
    _equipped = mount ? mount->uid : 0;
    dispatchEvent(Event::CHANGE);
}

void Mounts::setCosmetic(const Ref<MountRef>& look) {
    _cosmetic = look;
    dispatchEvent(Event::CHANGE);
}

Ref<MountRef> Mounts::getDisplayMount() const {
    const Ref<MountData> ridden = getMountEquipped();
    // The look shows only while a mount is ridden. Without a look the ridden mount shows its own
    // kind, and without a mount the result is null even if a look is set.
    return ridden && !_cosmetic ? ridden->mountRef : ridden ? _cosmetic : nullptr;
}

GameModifiers Mounts::getGameModifiers() const {
    const Ref<MountData> ridden = getMountEquipped();
    return ridden ? ridden->getGameModifiers() : GameModifiers();
}

void Mounts::addMount(const Ref<MountData>& mount) {
    if (getMount(mount->uid))
        return;
    _mounts.push_back(mount);
    dispatchEvent(Event::CHANGE);
}

void Mounts::removeMount(std::int64_t uid) {
    // For an unknown uid getMount() gives null, which matches no entry, so nothing is erased or
    // sent.
    if (std::erase(_mounts, getMount(uid)) > 0)
        dispatchEvent(Event::CHANGE);
}

void Mounts::updateMount(const MountData& changed) {
    const Ref<MountData> mount = getMount(changed.uid);
    if (!mount)
        return;
    // The values go into the existing object, so whoever holds it sees them. It sends its own
    // CHANGE before the list does.
    mount->copyData(changed);
    dispatchEvent(Event::CHANGE);
}
