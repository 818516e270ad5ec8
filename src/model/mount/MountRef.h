// A kind of mount.
#pragma once

#include "model/ability/Abilities.h"
#include "model/item/ItemRef.h"
#include "model/mount/MountRarityRef.h"
#include "model/rarity/RarityModifierRef.h"

class Event;

// How the strength of a mount is divided.
struct MountStats {
    double power, stamina, agility;
};

class MountRef : public ItemRef {
public:
    MountRef(int id, const XMLReader& row);

    const Ref<MountRarityRef> mountRarityRef;
    // Whether it can be rerolled.
    const bool rerollable;
    // The fixed division of its strength; std::nullopt if the server draws it for each mount.
    const std::optional<MountStats> stats;
    // What the rider can do besides.
    const Abilities abilities;
    const GameModifiers baseModifiers;

    bool complete() const { return mountRarityRef != nullptr; }

    // The bonuses that the server may roll for it.
    std::vector<Ref<RarityModifierRef>> modifiers() const;
    // The bonuses of its rarity, then its own.
    GameModifiers getGameModifiers() const;

    // The mount by itself: idle and without a rider.
    Ref<Asset> getAsset(bool center = false, double scale = 1, bool alone = false);
    Ref<Asset> getDisplayAsset(bool center, double scale) override;

private:
    void onLoaded(const Event& event);

    const std::string _asset;
};
