// Shows items from anywhere in the game, and gives the player those that the server has granted.
//
//   ask(*this, CharacterDALC::doItemReward(id), {.apply = [](const Message& reply) { receiveItems(reply); }});
//   showItems(rewards, {.added = true, .name = lang::UI_REWARDS()})->on(Event::CLOSE, this, [this] { goOn(); });
#pragma once

#include <optional>

#include "model/fernwick/FernwickAnalytics.h"
#include "model/item/ItemData.h"

class ItemListWindow;

struct ItemListOptions {
    // Marks the tiles against what the player wears.
    bool compare = true;
    // Whether each tile offers its item's own action, as for items that the player has just received.
    bool added = false;
    // The title, as HTML; "Items" if empty.
    std::string name = {};
    bool large = false;
    // Each tile offers to be chosen, unless `added` is set.
    bool select = false;
    // Adds a help button.
    std::string helpText = {};
    // Offers a bonus to a dungeon's rewards for an advert.
    bool adEnable = false;
};

// These only show; the character does not change.
ItemListWindow* showItems(const ItemDatas& items, const ItemListOptions& options = {});
ItemListWindow* showItem(const ItemData& item, const ItemListOptions& options = {});
// Shows items of the inventory for the player to use, identify or summon.
ItemListWindow* showUsableItems(const ItemDatas& items, ItemListOptions options = {});

struct ReceiveOptions {
    // The list's title; "Items" if empty.
    std::string name = {};
    // Sent to the analytics before the character changes.
    std::optional<EconomyReport> report = {};
};

// Adds the item list of a reply to the character and shows it as received. It belongs in the `apply` half of a request.
ItemListWindow* receiveItems(const Message& reply, const ReceiveOptions& options = {});
// Tells the open list of received items, if there is one, that some of them have been spent.
void deductFromItemList(const ItemDatas& spent);
// Shows and reports credits that were bought or earned outside the game. `type` is an ECONOMY_TYPE.
void showCreditsPurchased(int credits, const std::string& type, const std::string& name = {});
// Opens the slot of a piece of equipment; nothing for other items.
void showItemOwned(const Ref<ItemRef>& item);
