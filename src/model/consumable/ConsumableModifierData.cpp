/*
 * Turns the remaining time that the server sends into a fixed end on the run clock, from which the
 * time left is worked out at each call.
 */
#include "model/consumable/ConsumableModifierData.h"

#include "model/consumable/ConsumableBook.h"
#include "runtime/time/RunClock.h"
#include "server/CharacterConstants.h"

// With the clock at 50,000 and 30,000 sent, the end is 80,000; at 60,000 on the clock, 20,000 are
// left.
ConsumableModifierData::ConsumableModifierData(const Message& message)
    : consumableRef(ConsumableBook::lookup(message.get(ServerConstants::ITEM_ID))),
      _end(double(RunClock::now()) + double(message.get(ServerConstants::ITEM_MILLISECONDS))) {}

std::vector<Ref<ConsumableModifierData>> ConsumableModifierData::listFromMessage(const Message& message) {
    std::vector<Ref<ConsumableModifierData>> effects;
    // The lookup happens in the constructor, so an entry is built first and then tested.
    for (const Message& entry : message.get(ServerConstants::CHARACTER_CONSUMABLE_MODIFIERS))
        if (auto effect = make<ConsumableModifierData>(entry); effect->consumableRef)
            effects.push_back(effect);
    return effects;
}

double ConsumableModifierData::getMillisecondsRemaining() const {
    return _end - double(RunClock::now());
}
