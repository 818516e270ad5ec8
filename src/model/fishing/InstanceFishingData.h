// The gear and the fishing state of a player in a shared room.
#pragma once

#include "model/game/GameModifier.h"
#include "runtime/base/Object.h"
#include "runtime/net/Message.h"

class BaitRef;
class BobberRef;
class EquipmentRef;
class FishingItemRef;

struct InstanceFishingData : Object {
    enum State { STATE_IDLE = 1, STATE_CASTING, STATE_CAST, STATE_CATCHING };

    // Null for a player who does not fish.
    static Ref<InstanceFishingData> fromMessage(const Message& message);
    explicit InstanceFishingData(const Message& record);
    ~InstanceFishingData() override;

    // The bonuses of the rod, the bobber and the bait.
    GameModifiers getModifiers() const;
    // The longest cast that this gear allows.
    int getDistanceMax() const;

    const Ref<EquipmentRef> rodRef;
    const Ref<BobberRef> bobberRef;
    const Ref<BaitRef> baitRef;
    // The distance of the cast.
    int distance;
    int state;
    // What is on the hook, from the cast on. Null if the tables lack it.
    Ref<FishingItemRef> itemRef;
};
