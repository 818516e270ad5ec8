// Fishing at the shore: the way there, a whole turn, and the shop.

#include "hub/RoomMode.h"
#include "model/character/Me.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/item/ItemBook.h"
#include "tests/play/Town.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/instance/InstancePlayer.h"

namespace {

constexpr int WORM = 1, SHELL = 8;

// Checks that the client and the world agree on it.
int owned(Player& player, int id, world::ItemType type) {
    const int quantity = player.character().quantity({id, type});
    EXPECT_EQ(me().getItemQty(*ItemBook::lookup(id, type)), quantity);
    return quantity;
}

TEST(FishingPlay, ATurnCostsOneBaitAndCannotBeLeftHalfway) {
    TownPlayer player;
    showFishingWindow();
    player.press("FishingWindow/playBtn");
    ASSERT_TRUE(player.see("InstanceFishingStartScreen", 60));
    const int worms = owned(player, WORM, world::BAIT);

    player.press("InstanceFishingStartScreen/startBtn");
    player.step(0.5);
    player.key(SDLK_SPACE);
    ASSERT_TRUE(player.until([&] { return me().getItemQty(*ItemBook::lookup(WORM, world::BAIT)) == worms - 1; }));
    player.key(SDLK_ESCAPE);
    EXPECT_EQ(roomMode(), RoomMode::FISHING);

    // Whatever the world has drawn, the client plays for a fish with a bar, and lets the time run out.
    town::room().getPlayer(me().id())->fishingData()->itemRef = FishingBook::lookup(0);
    ASSERT_TRUE(player.see("InstanceFishingCatchingScreen"));
    ASSERT_TRUE(player.see("InstanceFishingStartScreen", 15));
    DialogManager::clearDialogs({});
    EXPECT_EQ(owned(player, WORM, world::BAIT), worms - 1);
    owned(player, SHELL, world::MATERIAL);

    player.press("InstanceFishingInterface/exitBtn");
    EXPECT_EQ(roomMode(), RoomMode::NONE);
    EXPECT_FALSE(town::room().getPlayer(me().id())->fishingData());
}

TEST(FishingPlay, TheShopSellsAStackForShells) {
    TownPlayer player({.prepare = [](world::Player& veteran) { veteran.give({{SHELL, world::MATERIAL, 3}}); }});
    const int worms = owned(player, WORM, world::BAIT), shells = owned(player, SHELL, world::MATERIAL);
    showFishingWindow();
    player.press("FishingWindow/shopBtn");
    player.press("FishingShopWindow/FishingShopItemTile[Worm]");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.see("ItemListWindow"));
    EXPECT_EQ(owned(player, WORM, world::BAIT), worms + 5);
    EXPECT_EQ(owned(player, SHELL, world::MATERIAL), shells - 3);
}

}  // namespace
