// The rewards for adverts, and the check of the inventory.
#include <algorithm>

#include "localworld/Dates.h"
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "server/CharacterConstants.h"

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

// When a player last got the shop's free item.
struct FreeItem {
    static constexpr const char* NAME = "freeItem";
    void keep(Archive& archive) { archive("given", given); }

    std::int64_t given = 0;
};

Message freeItem(const Request& request) {
    // Nobody watches an advert in less time.
    constexpr int ADVERT_MILLISECONDS = 5000;
    std::int64_t& given = request.player().state<FreeItem>().given;
    const Rules& rules = request.server.rules();
    const Items items = rules.all(CONSUMABLE);
    const auto item = std::ranges::find_if(
        items, [&](const Item& each) { return rules.item(each).attribute("shopAdFlag").as_bool(); });
    if (item == items.end() || nowMilliseconds() - given < ADVERT_MILLISECONDS)
        throw Refusal{ErrorCode::AD_NOT_READY};
    given = nowMilliseconds();
    return give(request, {*item});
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
    {CharacterCommand::AD_REWARD_SHOPITEM, freeItem}, {CharacterCommand::AD_REWARD_DUNGEON, doubleLoot},
    {CharacterCommand::INVENTORY_CHECK, inventory},
};

}  // namespace

Commands rewardCommands() {
    return COMMANDS;
}

}  // namespace world
