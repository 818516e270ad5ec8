// The shop at the shore, which takes shells.
#include "localworld/families/Families.h"
#include "localworld/game/GameServer.h"
#include "server/FishingConstants.h"

namespace world {

using namespace ServerConstants;

namespace {

// Buys from the fishing shop, whose rows count on over all tabs.
Message buyFishing(const Request& request) {
    const int number = request.get(ITEM_ID), quantity = request.get(ITEM_QTY, 1);
    int row = 0;
    // Only an element named item moves the count on, because && skips row++ for the others. So
    // number 0 is the first item of the first tab, and a number outside the count finds nothing.
    const pugi::xml_node found = request.server.rules().book("FishingShopBook").find_node([&](pugi::xml_node node) {
        return std::string_view(node.name()) == "item" && row++ == number;
    });
    // The bound comes before the multiplications below, which work on plain ints.
    if (!found || quantity < 1 || quantity > 1000)
        throw Refusal{ErrorCode::INVALID_QTY};
    Item item = Rules::stack(found), price = Rules::stack(request.server.rules().variables("fishingShopItem"));
    item.quantity *= quantity;
    // The variable names what is paid, the row how much: a cost of 5 for a quantity of 3 takes 15.
    price.quantity = found.attribute("cost").as_int() * quantity;
    if (request.player().quantity(price) < price.quantity)
        throw Refusal{ErrorCode::NOT_ENOUGH_SEASHELLS};
    request.player().take({price});
    request.player().give({item});
    return Message().put(ITEM_ADDED, listOf({item})).put(ITEM_REMOVED, listOf({price}));
}

constexpr Command FISHING_SHOP[] = {{FishingCommand::ITEM_PURCHASE, buyFishing}};

}  // namespace

Commands fishingCommands() {
    return FISHING_SHOP;
}

}  // namespace world
