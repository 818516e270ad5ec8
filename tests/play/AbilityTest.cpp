// The buttons and the effects of abilities.

#include <gtest/gtest.h>

#include "model/ability/AbilityBook.h"
#include "model/battle/BattleBook.h"
#include "runtime/input/Pointer.h"
#include "tools/player/Player.h"
#include "ui/ability/AbilityTile.h"
#include "ui/battle/BattleDamageGainTile.h"
#include "ui/game/GameContainer.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// Puts tiles and an effect straight into the client's interface layer and checks them through what
// a player can press, hover and read. The first test takes one tile through several states, so its
// steps build on each other and on the count of choices so far. A TownPlayer has to exist before
// anything is added to the container.
TEST(AbilityPlay, ATileIsChosenByATapButNotByALongPressOrOutOfTurn) {
    TownPlayer player({.platform = 1});
    const auto tile = make<AbilityTile>(AbilityBook::lookupLink("sweep"), 100, 0, 0, "1");
    tile->setPosition(400, 240);
    Main::CONTAINER().addToLayer(tile, GameContainer::LAYER_UI);
    int chosen = 0;
    tile->on(Event::SELECT, tile.get(), [&] { ++chosen; });
    player.press("AbilityTile");
    EXPECT_EQ(chosen, 1);

    player.application().pointer().press({400, 240});
    EXPECT_TRUE(player.reads("99-121"));
    player.application().pointer().release({400, 240});
    tile->setClickable(false);
    player.press(Point{400, 240});
    // Still 1 after two attempts: the long press above and the tap on the tile that cannot be
    // clicked.
    EXPECT_EQ(chosen, 1);
    EXPECT_FALSE(player.sees("AbilityTile/keyTxt"));

    tile->setClickable();
    Tutorial::show("Hold it.",
                   {.object = tile.get(), .arrow = Tutorial::DOWN, .shadow = false, .mouse = MouseEvent::DOWN});
    player.step(1);
    player.hover("AbilityTile");
    EXPECT_TRUE(player.sees("TextTooltip")) << "the guide does not take the finger off";
    tile->removeFromParent();
    EXPECT_FALSE(player.sees("TextTooltip"));

    const auto enrage = make<BattleDamageGainTile>();
    enrage->setPosition(400, 240);
    Main::CONTAINER().addToLayer(enrage, GameContainer::LAYER_UI);
    enrage->setDamageGain(5);
    player.hover("BattleDamageGainTile");
    EXPECT_TRUE(player.sees("TextTooltip"));
    // The pointer stays where it is, so only the lost gain can take the tooltip away.
    enrage->setDamageGain(0);
    EXPECT_FALSE(player.sees("TextTooltip"));
}

TEST(AbilityPlay, AnEffectRemovesItsBurstAndItsClip) {
    TownPlayer player;
    const auto container = make<Sprite>();
    Main::CONTAINER().addToLayer(container, GameContainer::LAYER_UI);
    BattleBook::lookupEffect("BURST")->createEffects(1, {400, 240}, true, *container);
    EXPECT_EQ(container->childCount(), 2);
    // until returns false if the container is not empty in time, which fails the test.
    EXPECT_TRUE(player.until([&] { return container->childCount() == 0; }));
}

}  // namespace
