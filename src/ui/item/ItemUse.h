// Using up an owned item: a consumable, an enchant that is identified, or a mount that is summoned.
#pragma once

#include <functional>

#include "model/consumable/ConsumableRef.h"
#include "model/item/ItemData.h"

struct UseOptions {
    int qty = 1;
    // Runs when the use is over: for loot when its window closes, for all else at once. It needs `owner` and ends with
    // it, and does not run after an error.
    std::function<void()> followUp = {};
    Object* owner = nullptr;
};

// Asks first, with `text` in place of the usual question.
void doUseConsumableConfirm(const ItemData& stack, const std::string& text = {});
// Lets the player choose how many of the stack to use.
void doUseConsumableSelectQty(const ItemData& stack);

// These ask nothing, and do nothing after a logout.
void doUseConsumable(const Ref<ConsumableRef>& consumable, const UseOptions& options = {});
void doEnchantUse(const ItemRef& enchant);
void doMountUse(const ItemRef& mount);
// The consumable of a stack that must be used as soon as the player has it; null for any other stack.
Ref<ConsumableRef> getForcedConsumable(const ItemData& stack);
// Uses one of the last such consumable among items that the player has just received. Returns whether there was one.
bool useForcedConsumable(const ItemDatas& received);
