// What the windows of crafting share: following the bag, and applying and showing what a reply has changed.
#pragma once

#include "model/fernwick/AnalyticsNames.h"
#include "model/item/ItemData.h"

class ItemListWindow;

// Calls `changed` whenever the player's equipment, inventory or locks change, as long as `owner` lives.
void followBag(Object* owner, const std::function<void()>& changed);

// Applies the worn, added and removed items of a reply, and reports them.
void applyCraft(const Message& reply, const char* economyType, CurrencyChangeType kind);
// Shows the items of a list as just received. Returns null and shows nothing for an empty one.
ItemListWindow* showGainedItems(const Message& list);

// Hands stacks in and shows what they bring. `done` runs after that, and ends with `owner`.
void doItemExchange(Object& owner, const ItemDatas& stacks, CurrencyChangeType kind, std::function<void()> done);
