// Fishing at the shore: the way there, the turns, the gear, the other angler, and the shop.

#include "hub/Features.h"
#include "localworld/Dates.h"
#include "localworld/game/GameServer.h"
#include "model/bait/BaitBook.h"
#include "model/character/CharacterData.h"
#include "model/character/Me.h"
#include "model/date/ServerClock.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/FishingEventBook.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/item/ItemBook.h"
#include "model/utility/SaveState.h"
#include "runtime/time/PropertyTween.h"
#include "server/CharacterConstants.h"
#include "tests/play/Town.h"
#include "ui/dialog/DialogManager.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/instance/InstanceFishingBobber.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/instance/RoomMode.h"
#include "ui/item/ItemIcon.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/ListView.h"

namespace {

// An id is unique only within its item type: SHRIMP and CARP are both 2, one as bait and the other
// as fish. So an id always needs its type beside it.
constexpr int WORM = 1, SHRIMP = 2, SHELL = 8, CARP = 2;
// Rows of the catch table.
constexpr int CARP_ROW = 1, SHELL_ROW = 6;

// Checks that the client and the world agree on it.
int owned(Player& player, int id, world::ItemType type) {
    // The world's count is the one returned. A mismatch is reported without ending the test, so
    // some calls are made for the comparison alone.
    const int quantity = player.character().quantity({id, type});
    EXPECT_EQ(me().getItemQty(*ItemBook::lookup(id, type)), quantity);
    return quantity;
}

// Looked up anew at each call, because the figure belongs to the current room and changes with it.
// The player must be in a room when this is called.
InstancePlayer& angler() {
    return *town::room().getPlayer(me().id());
}

void goFishing(Player& player) {
    showFishingWindow();
    player.press("FishingWindow/playBtn");
    ASSERT_TRUE(player.see("InstanceFishingStartScreen", 60));
}

// The row that will bite is fixed before the cast, so the outcome doesn't depend on chance. The
// start screen must be open.
void castFor(Player& player, int row) {
    player.command("bite me " + std::to_string(row));
    player.press("startBtn");
    player.press("castBtn");
}

// Holds the fish still, lays the bar's middle that far beside it, and presses.
void strike(Player& player, double beside) {
    // The button's place is found first, so that nothing comes between laying the bar and
    // pressing.
    const Point button = player.centreOf("catchBtn");
    DisplayObject& fish = player.get("InstanceFishingCatchingFish");
    // Without this the running tween would move the fish away from the position set next.
    PropertyTween::stop(&fish);
    fish.setX(200);
    // With the fish at 200, an offset of 150 puts the bar at 350, which misses, while 0 gives a
    // perfect hit of 100%.
    player.get("InstanceFishingCatchingBar").setX(fish.x() + beside);
    player.press(button);
}

// 0 for a player without a rank.
int rankInContest(Player& player) {
    player.press("InstanceFishingInterface/MenuButton");
    player.step(1);
    // A missing rank is shown as a dash, which atoi turns into 0.
    const int rank = std::atoi(player.text("FishingEventWindow/rankTxt").c_str());
    player.press("FishingEventWindow/closeBtn");
    EXPECT_TRUE(player.gone("FishingEventWindow"));
    return rank;
}

// An open popup alone isn't enough, as it could belong to another step; the step's own flag must
// be set as well.
bool hinted(Player& player, int step) {
    return player.until([step] { return Tutorial::hasPopup() && Tutorial::getState(step); }, 60);
}

TEST(FishingPlay, ABeginnerGetsGearMissesCatchesAndSpendsShells) {
    TownPlayer player({.newcomer = true, .prepare = [](world::Player& character) {
                           // The list is read, changed and put back as a whole. Among the fishing
                           // steps only the button's counts as done, so the hints after it are
                           // still to come.
                           std::vector<bool> steps = character.get(ServerConstants::CHARACTER_TUTORIAL);
                           for (int step = Tutorial::FISHING_START; step <= Tutorial::FISHING_TRAVEL; ++step)
                               steps[step] = step == Tutorial::FISHING_BUTTON;
                           // The date of the last daily gift is set one day back, which makes a
                           // new gift due when the window opens.
                           character.put(ServerConstants::CHARACTER_TUTORIAL, steps)
                               .put(ServerConstants::CHARACTER_LEVEL, 5)
                               .put(ServerConstants::CHARACTER_DAILY_FISHING_DATE, dateFromNow(-secondsOf("1d")));
                       }});
    // Clears the seen dialogs, so that the story is told before the fishing window opens.
    saveState().setDialogsSeen(me().id(), {});
    player.press("MenuInterfaceFishingTile");
    ASSERT_TRUE(player.see("DialogPopup"));
    EXPECT_FALSE(player.sees("FishingWindow")) << "the story comes first";
    ASSERT_TRUE(town::hearOut(player));
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(owned(player, WORM, world::BAIT), 5);

    ASSERT_TRUE(hinted(player, Tutorial::FISHING_BAIT));
    // A press in the corner, away from the controls, dismisses the hint and lets the next one
    // follow.
    player.press(Point{10, 10});
    ASSERT_TRUE(hinted(player, Tutorial::FISHING_TRAVEL));
    player.step(1);
    player.press(Point{10, 10});
    // Must come before the cast, as in castFor, which isn't used here because a hint has to be
    // awaited between its presses.
    player.command("bite me " + std::to_string(CARP_ROW));
    ASSERT_TRUE(hinted(player, Tutorial::FISHING_START));
    player.press("startBtn");
    ASSERT_TRUE(hinted(player, Tutorial::FISHING_CASTING));
    player.press("castBtn");
    ASSERT_TRUE(hinted(player, Tutorial::FISHING_CATCHING));
    strike(player, 150);
    ASSERT_TRUE(player.see("DialogWindow", 1)) << "a miss is sent at once";
    player.press("DialogWindow/closeBtn");
    // A miss earns no points, so the player has no rank yet. The same check after the catch must
    // give more than 0.
    EXPECT_EQ(rankInContest(player), 0);

    castFor(player, CARP_ROW);
    strike(player, 0);
    EXPECT_EQ(player.text("percTxt"), "100%");
    EXPECT_FALSE(player.see("FishingCaptureWindow", 2)) << "the fish makes its final run";
    EXPECT_EQ(player.text("percTxt"), "100%");
    ASSERT_TRUE(player.see("FishingCaptureWindow"));
    player.step(1);
    // The fish is already in the bag while the capture window is still open; claiming it must not
    // add another.
    EXPECT_EQ(owned(player, CARP, world::FISH), 1) << "a check of the inventory would count it again";
    // The place is kept because the window may be gone after the first press. The second press
    // hits the same spot, and the count must stay at 1.
    const Point claim = player.centreOf("FishingCaptureWindow/closeBtn");
    player.press(claim);
    player.press(claim);
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(owned(player, CARP, world::FISH), 1);
    EXPECT_GT(rankInContest(player), 0);

    player.press("exitBtn");
    town::use(InstanceObjectRef::OBJECT_TYPE_FISHING_SHOP);
    ASSERT_TRUE(town::hearOut(player));
    player.press("FishingShopWindow/FishingShopItemTile[Worm]");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.see("ItemListWindow"));
    // Five worms from the gift, less one for each of the two casts, plus the stack of five just
    // bought: 8.
    EXPECT_EQ(owned(player, WORM, world::BAIT), 5 - 2 + 5);
    EXPECT_EQ(player.text("FishingShopWindow/currencyTxt"), "1");
}

TEST(FishingPlay, TheChosenBaitIsUsedUntilItRunsOut) {
    // Leaves exactly one shrimp, so a single cast uses it up and the gear has to change to the
    // worm.
    TownPlayer player({.prepare = [](world::Player& veteran) { veteran.take({{SHRIMP, world::BAIT, 4}}); }});
    goFishing(player);
    player.press("InstanceFishingStartScreen/ItemIcon[2]");
    player.step(1);
    // The start screen may show the same bait in an icon of its own, so only a tile inside a list
    // is accepted.
    player.press(player.which<ItemIcon>(
        [](ItemIcon& tile) { return tile.ancestor<ListView>() && tile.itemRef() == BaitBook::lookup(SHRIMP); }));
    ASSERT_TRUE(player.gone("ItemListWindow"));
    // What has no bar comes without a fight, and is kept although something else closes its window.
    castFor(player, SHELL_ROW);
    ASSERT_TRUE(player.see("FishingCaptureWindow"));
    DialogManager::clearDialogs({});
    EXPECT_EQ(owned(player, SHELL, world::MATERIAL), 6);
    EXPECT_EQ(owned(player, SHRIMP, world::BAIT), 0);
    EXPECT_EQ(angler().fishingData()->baitRef->id, WORM);
}

TEST(FishingPlay, ATurnEndsWhateverHappensInMidCast) {
    TownPlayer player;
    goFishing(player);
    // Setting the data again makes the figure anew, which takes away the one whose throw the turn
    // was waiting for.
    const auto rebuildFigure = [] { angler().setCharacterData(me().data); };
    const std::tuple<const char*, int, std::function<void()>> CASES[] = {
        {"an unknown catch", 99, [] {}},
        {"a figure that is rebuilt before it has thrown", SHELL_ROW, rebuildFigure},
    };
    for (const auto& [name, row, mishap] : CASES) {
        castFor(player, row);
        // Runs straight after the cast button is pressed, with no step between, so the figure
        // hasn't thrown yet.
        mishap();
        ASSERT_TRUE(player.see("InstanceFishingStartScreen")) << name;
        DialogManager::clearDialogs({});
    }

    castFor(player, CARP_ROW);
    ASSERT_TRUE(player.see("InstanceFishingBobber"));
    // The third mishap is leaving the room while the bobber is out. Nothing of the turn may live
    // on in the town.
    ASSERT_TRUE(town::travel(player, InstanceRef::INSTANCE_TYPE_TOWN));
    EXPECT_TRUE(town::staysQuiet(player));
    // Long enough for a request left over from the turn to time out, which would then open a
    // popup.
    player.step(40);
    EXPECT_EQ(roomMode(), RoomMode::NONE);
    EXPECT_TRUE(player.sees("MenuInterfaceFishingTile"));
    EXPECT_FALSE(DialogManager::hasPopup()) << "no request of the old turn has timed out";
}

TEST(FishingPlay, FromEachSpotTheLongestCastLandsOnTheLake) {
    TownPlayer player({.residents = true});
    ASSERT_TRUE(town::travel(player, InstanceRef::INSTANCE_TYPE_FISHING));
    EXPECT_TRUE(player.see("InstanceFishingBobber", 1)) << "a resident is fishing already";
    const std::vector<InstanceObject*> spots =
        town::room().getObjectsByRefType(InstanceObjectRef::OBJECT_TYPE_FISHING_MODE);
    // With a single spot the loop would prove little, so the room must offer several.
    EXPECT_GT(spots.size(), 1u);
    for (InstanceObject* spot : spots) {
        town::room().movement->moveToObject(*spot);
        ASSERT_TRUE(player.see("InstanceFishingStartScreen", 30));
        // Casting directly with the greatest distance avoids the cast button, whose timing would
        // decide how far it goes.
        angler().cast(angler().fishingData()->getDistanceMax());
        player.step(3);
        // The bobber's own origin is converted to screen coordinates, because the lake's bounds of
        // 400 to 780 are meant there and not within the room.
        const double x = angler().bobber()->localToGlobal({}).x;
        EXPECT_TRUE(x >= 400 && x < 780) << x;
        player.press("exitBtn");
    }
}

TEST(FishingPlay, ARefusedGiftIsNotAskedForEverySecond) {
    TownPlayer player;
    // Only the client's date is cleared. It therefore believes that a gift is due and asks, while
    // the world still has its own date and refuses.
    me().setDailyFishingDate(std::nullopt);
    showFishingWindow();
    player.press("DialogWindow/closeBtn");
    ASSERT_TRUE(player.gone("DialogWindow"));
    EXPECT_FALSE(player.see("DialogWindow", 4));
    // Moves the clock on by 24 * 3600'000 = 86,400,000 milliseconds, one full day, so that the
    // refusal no longer holds.
    ServerClock::setDate(ServerClock::getDate() + 24 * 3600'000);
    EXPECT_TRUE(player.see("DialogWindow", 4)) << "the next day has a gift of its own";
}

TEST(FishingPlay, WhoWaitsAtTheWaterMayStartWhenTheContestDoes) {
    TownPlayer player;
    // The start is moved 60,000 milliseconds, one minute, ahead before the player gets to the
    // water. The button must then come alive by itself, without the screen being reopened.
    FishingEventBook::getCurrentEventRef()->startDate = double(ServerClock::getDate()) + 60'000;
    goFishing(player);
    const auto ready = [&] { return player.get("startBtn").mouseEnabled(); };
    EXPECT_FALSE(ready());
    EXPECT_TRUE(player.until(ready, 60));
}

TEST(FishingPlay, TheGearInUseFollowsTheBag) {
    TownPlayer player;
    goFishing(player);
    const Ref<ItemRef> worm = ItemBook::lookup(WORM, world::BAIT);
    EXPECT_EQ(angler().fishingData()->baitRef, worm);
    // The worms are taken from the client's bag only, so owned can't be used after this, as the
    // two counts differ. The gear must move on to the next bait by itself.
    me().removeItems({{worm, me().getItemQty(*worm)}});
    EXPECT_EQ(angler().fishingData()->baitRef->id, SHRIMP);
}

TEST(FishingPlay, ATurnCostsOneBaitAndCannotBeLeftHalfway) {
    TownPlayer player;
    goFishing(player);
    player.command("bite me " + std::to_string(CARP_ROW));
    const int worms = owned(player, WORM, world::BAIT);

    player.press("InstanceFishingStartScreen/startBtn");
    player.step(0.5);
    player.key(SDLK_SPACE);
    // The bait is spent on the cast, before it is known whether anything is caught.
    ASSERT_TRUE(player.until([&] { return me().getItemQty(*ItemBook::lookup(WORM, world::BAIT)) == worms - 1; }));
    // Escape must not leave the turn once the bait is spent; the room stays in fishing mode.
    player.key(SDLK_ESCAPE);
    EXPECT_EQ(roomMode(), RoomMode::FISHING);

    // The time runs out.
    ASSERT_TRUE(player.see("InstanceFishingCatchingScreen"));
    ASSERT_TRUE(player.see("InstanceFishingStartScreen", 15));
    DialogManager::clearDialogs({});
    // Letting the time run out costs no second bait.
    EXPECT_EQ(owned(player, WORM, world::BAIT), worms - 1);
    // The number doesn't matter here; the call checks that client and world still agree on the
    // shells after the failed turn.
    owned(player, SHELL, world::MATERIAL);

    player.press("InstanceFishingInterface/exitBtn");
    EXPECT_EQ(roomMode(), RoomMode::NONE);
    // Leaving the spot also takes the fishing data from the figure, so code that reads it must
    // expect none outside this mode.
    EXPECT_FALSE(angler().fishingData());
}

TEST(FishingPlay, TheShopSellsAStackForShells) {
    // Three shells are the price of one stack, so the purchase can be paid whatever else the
    // character owns.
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
