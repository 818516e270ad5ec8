#include "model/fishing/InstanceFishingData.h"

#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/equipment/EquipmentBook.h"
#include "server/ServerConstants.h"

using namespace ServerConstants;

Ref<InstanceFishingData> InstanceFishingData::fromMessage(const Message& message) {
    return message.has(FISHING_ROD_ID) ? make<InstanceFishingData>(message) : nullptr;
}

InstanceFishingData::InstanceFishingData(const Message& record)
    : rodRef(EquipmentBook::lookup(record.get(FISHING_ROD_ID))),
      bobberRef(BobberBook::lookup(record.get(FISHING_BOBBER_ID, -1))),
      baitRef(BaitBook::lookup(record.get(FISHING_BAIT_ID, -1))),
      distance(record.get(FISHING_DISTANCE)),
      state(record.get(FISHING_STATE, STATE_IDLE)) {}

InstanceFishingData::~InstanceFishingData() = default;
