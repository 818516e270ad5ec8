// The mounts that a character owns, the one that it rides, and the kind that this one looks like.
#pragma once

#include "model/mount/MountData.h"

// Sends Event::CHANGE with every change.
class Mounts : public EventDispatcher {
public:
    explicit Mounts(const Message& record);

    const std::vector<Ref<MountData>>& mounts() const { return _mounts; }
    // Returns null for a mount that the character does not own.
    Ref<MountData> getMount(std::int64_t uid) const;
    // Returns the mount that is ridden; null for a character on foot.
    Ref<MountData> getMountEquipped() const { return getMount(_equipped); }
    void setEquipped(const Ref<MountData>& mount);
    // The kind of mount that others see; null if they see the one that is ridden.
    const Ref<MountRef>& cosmetic() const { return _cosmetic; }
    void setCosmetic(const Ref<MountRef>& look);
    // The kind that others see the character ride; null on foot.
    Ref<MountRef> getDisplayMount() const;
    // The bonuses of the mount that is ridden.
    GameModifiers getGameModifiers() const;

    // Ignores a mount that is in the list already.
    void addMount(const Ref<MountData>& mount);
    void removeMount(std::int64_t uid);
    // Copies the values to the mount with the same uid.
    void updateMount(const MountData& changed);

private:
    std::vector<Ref<MountData>> _mounts;
    std::int64_t _equipped;
    Ref<MountRef> _cosmetic;
};
