// The rewards for adverts, and the check of the inventory.
#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"

namespace world {

using namespace ServerConstants;

namespace {

Message give(const Request& request, const Items& items) {
    return listOf(request.player().give(items));
}

// The next advert comes in a minute.
Message skipAdvert(const Request& request) {
    request.player().put(CHARACTER_AD_MILLISECONDS, -60'000);
    Message answer;
    copyValues(request.player().values, answer, CHARACTER_AD_MILLISECONDS, CHARACTER_AD_ITEM);
    return answer;
}

Message advertReward(const Request& request) {
    const Item reward(request.player().get(CHARACTER_AD_ITEM));
    return skipAdvert(request).add(give(request, {reward}));
}

Message someItem(const Request& request) {
    return give(request, request.server.loot(1));
}

// Gives a dungeon's loot a second time, as the client lists it.
Message doubleLoot(const Request& request) {
    Items items = itemsOf(request.message);
    std::erase_if(items, [&](const Item& item) { return !request.server.rules().item(item) || item.quantity < 1; });
    return give(request, items);
}

// With absolute quantities.
Message inventory(const Request& request) {
    return Message().put(ITEM_LIST, request.player().get(CHARACTER_INVENTORY));
}

constexpr Command COMMANDS[] = {
    {CharacterCommand::AD_REWARD, advertReward},      {CharacterCommand::AD_SKIP, skipAdvert},
    {CharacterCommand::AD_REWARD_SHOPITEM, someItem}, {CharacterCommand::AD_REWARD_DUNGEON, doubleLoot},
    {CharacterCommand::INVENTORY_CHECK, inventory},
};

}  // namespace

Commands rewardCommands() {
    return COMMANDS;
}

}  // namespace world
