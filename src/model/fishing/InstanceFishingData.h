// What a player fishes with in a shared room, and how far he is.
#pragma once

#include "runtime/base/Object.h"
#include "runtime/net/Message.h"

class BaitRef;
class BobberRef;
class EquipmentRef;

struct InstanceFishingData : Object {
    enum State { STATE_IDLE = 1, STATE_CASTING, STATE_CAST, STATE_CATCHING };

    // Nothing for a player who does not fish.
    static Ref<InstanceFishingData> fromMessage(const Message& message);
    explicit InstanceFishingData(const Message& record);
    ~InstanceFishingData() override;

    const Ref<EquipmentRef> rodRef;
    const Ref<BobberRef> bobberRef;
    const Ref<BaitRef> baitRef;
    // How far he has cast.
    int distance;
    int state;
};
