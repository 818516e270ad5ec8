// What the messages of a shared room's server change in the room. The player's own figure does most of it before the
// server hears of it, and then ignores the message.
#pragma once

#include "extensions/InstanceExtension.h"

class Instance;
class InstanceFishingInterface;
class InstancePlayer;

class InstanceMessages : public InstanceListener {
public:
    // It belongs to the room.
    explicit InstanceMessages(Instance& instance) : _instance(instance) {}

private:
    void onPlayerEnter(const Message& player) override;
    void onPlayerExit(int charID) override;
    void onPlayerMovement(int charID, int tileID, double speedMult) override;
    void onPlayerUpdate(const Ref<CharacterData>& profile) override;
    void onDataUpdate(int charID, const Ref<GuildHallData>& data) override;

    void onFishingStart(int charID, int tileID, bool flipped, const Ref<InstanceFishingData>& fishingData) override;
    void onFishingCasting(int charID) override;
    void onFishingCast(int charID, int distance, const Ref<FishingItemRef>& hooked) override;
    void onFishingCatching(int charID) override;
    void onFishingCatch(int charID, const FishingCatch& result) override;
    void onFishingEnd(int charID) override;

    // Null for the logged-in player, and for one who is not there.
    InstancePlayer* other(int charID) const;
    // Null for other players, and while the player does not fish.
    InstanceFishingInterface* controllerOf(const InstancePlayer& player) const;

    Instance& _instance;
};
