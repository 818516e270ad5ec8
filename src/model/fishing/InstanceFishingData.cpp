/*
 * Turns a player's fishing message into gear references and live state, and works out how far that
 * gear can cast. The ids are resolved once, in the constructor, while distance, state and itemRef
 * stay open to change. getDistanceMax collects the bonuses anew through getModifiers on each call,
 * so no cached total has to be kept in step.
 */
#include "model/fishing/InstanceFishingData.h"

#include "model/bait/BaitBook.h"
#include "model/bobber/BobberBook.h"
#include "model/equipment/EquipmentBook.h"
#include "model/fishing/FishingBook.h"
#include "model/game/GameModifierTypes.h"
#include "model/utility/Append.h"
#include "model/utility/Saturated.h"
#include "model/variable/VariableBook.h"
#include "server/FishingConstants.h"

using namespace ServerConstants;

Ref<InstanceFishingData> InstanceFishingData::fromMessage(const Message& message) {
    // The rod id alone decides whether there is a record; the bobber, bait and item ids may be
    // missing and are then looked up as -1.
    return message.has(FISHING_ROD_ID) ? make<InstanceFishingData>(message) : nullptr;
}

InstanceFishingData::InstanceFishingData(const Message& record)
    : rodRef(EquipmentBook::lookup(record.get(FISHING_ROD_ID))),
      bobberRef(BobberBook::lookup(record.get(FISHING_BOBBER_ID, -1))),
      baitRef(BaitBook::lookup(record.get(FISHING_BAIT_ID, -1))),
      distance(record.get(FISHING_DISTANCE)),
      state(record.get(FISHING_STATE, STATE_IDLE)),
      itemRef(FishingBook::lookup(record.get(FISHING_ITEM_ID, -1))) {
    // So that the first cast has its bobber at once.
    if (bobberRef && bobberRef->displayRef)
        bobberRef->displayRef->loadAssets();
}

InstanceFishingData::~InstanceFishingData() = default;

GameModifiers InstanceFishingData::getModifiers() const {
    GameModifiers all = rodRef ? rodRef->modifiers() : GameModifiers();
    if (bobberRef)
        Util::append(all, bobberRef->modifiers);
    if (baitRef)
        Util::append(all, baitRef->modifiers);
    return all;
}

int InstanceFishingData::getDistanceMax() const {
    const double bonus = GameModifier::getTypeTotal(getModifiers(), GameModifier::TYPE_FISHING_MAX_DISTANCE);
    // The bonus is a fraction of the base, and adding 0.5 before the floor rounds halves up: a
    // base of 250 with a bonus of 0.25 gives 312.5 and so 313.
    return Util::saturated(std::floor(VariableBook::fishingDistanceMax() * (1 + bonus) + 0.5));
}
