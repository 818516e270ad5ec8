// Using up an owned item: a consumable, an enchant that is identified, or a mount that is summoned.
#pragma once

#include <functional>

#include "model/consumable/ConsumableRef.h"
#include "model/item/ItemData.h"

struct UseOptions {
    int qty = 1;
    // Both calls need `owner` and end with it. Neither runs after an error.
    Object* owner = nullptr;
    // Runs when the window with the loot closes; never for a consumable that is not loot.
    std::function<void()> followUp = {};
    // Runs after the use of a consumable that is not loot.
    std::function<void()> used = {};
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
