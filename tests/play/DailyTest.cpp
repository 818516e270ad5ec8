// What a day in the town brings: the calendar, the news, gifts, quests, event loot, and what props do.
#include "extensions/ServerExtension.h"
#include "hub/BattleScene.h"
#include "hub/CheckChain.h"
#include "localworld/Dates.h"
#include "model/daily/DailyQuests.h"
#include "model/news/NewsBook.h"
#include "model/utility/SaveState.h"
#include "model/xml/XMLDocument.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "server/GameConstants.h"
#include "server/GvEConstants.h"
#include "server/PvPConstants.h"
#include "server/RunConstants.h"
#include "tests/play/Town.h"
#include "tools/player/Quiet.h"
#include "ui/news/NewsOpeners.h"
#include "ui/promo/Carousel.h"
#include "ui/tutorial/Tutorial.h"

using namespace ServerConstants;
using namespace town;

namespace {

// A named player of level 2, who has seen all of the tutorial but its steps for the calendar, the news and the way back
// to the map.
void reachLevelTwo(world::Player& player) {
    std::vector<bool> steps(player.get(CHARACTER_TUTORIAL).size(), true);
    steps[Tutorial::DAILY_REWARDS] = steps[Tutorial::NEWS] = steps[Tutorial::ZONE_BUTTON_CONTINUE] = false;
    player.put(CHARACTER_NAME, "Wick").put(CHARACTER_INVENTORY, {}).put(CHARACTER_TUTORIAL, steps);
    player.put(CHARACTER_DAILY_FISHING_DATE, dateFromNow());
    player.give({{world::EXPERIENCE, world::CURRENCY, int(world::Player::experienceOf(2))}});
}

TEST(DailyPlay, TheCalendarTheNewsAndTheGiftComeInTurnAndOnce) {
    TownPlayer player({.newcomer = true, .popups = true, .prepare = reachLevelTwo});
    const int gold = me().gold();
    ASSERT_TRUE(player.see("DailyRewardWindow/DailyRewardTile[0]/borderHighlight"));
    player.step(1);
    player.key(SDLK_ESCAPE);
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(me().gold(), gold + 300);

    ASSERT_TRUE(player.see("NewsWindow"));
    player.step(1);
    EXPECT_EQ(DialogManager::dialogCount(), 1);
    player.press("NewsWindow/confirmBtn");
    player.command("delay all 1000");
    ASSERT_TRUE(hearOut(player));
    ASSERT_TRUE(player.see("ItemListWindow"));
    EXPECT_FALSE(Tutorial::hasPopup()) << "the guide waits for the gift";
    player.press("ItemListWindow/closeBtn");
    player.command("clear");
    EXPECT_TRUE(player.until(Tutorial::hasPopup));
    Tutorial::clear();
    EXPECT_TRUE(staysQuiet(player));

    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_FISHING));
    EXPECT_TRUE(staysQuiet(player));

    player.restart();
    player.enterTown();
    player.press("NewsWindow/skip");
    player.press("NewsWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
    player.restart();
    player.enterTown();
    EXPECT_TRUE(staysQuiet(player)) << "the box was ticked";
}

TEST(DailyPlay, TheCalendarOutlastsARefusalAndBeginsAnewAfterItsLastDay) {
    TownPlayer player;
    player.command("set me {cha25: 9}");
    player.character().put(CHARACTER_DAILY_DATE, dateFromNow(-secondsOf("1d")));
    me().setDailyID(9);
    me().setDailyDate(std::nullopt);
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_GUILD));
    player.refuse(CharacterCommand::DAILY_REWARD, ErrorCode::EVENT_ALREADY_LOOTED);
    player.press("DailyRewardWindow/claimBtn");
    player.press("DialogWindow/closeBtn");
    player.command("clear");
    player.press("DailyRewardWindow/claimBtn");
    player.press("ItemListWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
    EXPECT_EQ(me().dailyID(), 0);
}

TEST(DailyPlay, ARefusedCalendarCanBeClosedUntilTheNextRoom) {
    TownPlayer player;
    me().setDailyDate(std::nullopt);
    player.refuse(CharacterCommand::DAILY_REWARD, ErrorCode::EVENT_ALREADY_LOOTED);
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_GUILD));
    ASSERT_TRUE(player.see("DailyRewardWindow"));
    EXPECT_FALSE(player.sees("DailyRewardWindow/closeBtn"));
    player.press("DailyRewardWindow/claimBtn");
    player.press("DialogWindow/closeBtn");
    player.press("DailyRewardWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
    player.command("clear");
    player.character().put(CHARACTER_DAILY_DATE, dateFromNow(-secondsOf("1d")));
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_TOWN));
    player.press("DailyRewardWindow/claimBtn");
    player.press("ItemListWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
}

TEST(DailyPlay, AFinishedQuestIsAnnouncedAndPays) {
    TownPlayer player({.newcomer = true, .prepare = [](world::Player& wick) { wick.put(CHARACTER_LEVEL, 3); }});
    DailyQuests& quests = mine<DailyQuests>();
    ASSERT_EQ(quests.quests().size(), 3u);
    player.command("deed me 0 2");
    EXPECT_FALSE(quests.updated());
    EXPECT_FALSE(player.sees("GameNotification"));
    player.command("deed me 0 3");
    EXPECT_TRUE(player.reads("Done:"));
    EXPECT_TRUE(quests.updated());

    use(InstanceObjectRef::OBJECT_TYPE_DAILY_QUESTS);
    ASSERT_TRUE(player.see("DailyQuestsWindow", 30));
    EXPECT_FALSE(quests.updated());
    player.step(1);
    EXPECT_FALSE(player.sees("DailyQuestTile[1]/lootBtn"));
    const int gold = me().gold();
    player.press("DailyQuestTile[0]/lootBtn");
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(me().gold(), gold + 300);
    EXPECT_EQ(player.text("DailyQuestsWindow/questsTxt"), "2/6");

    player.push(GameCommand::DAILY_QUESTS_UPDATE,
                Message().put(DAILY_QUESTS, {Message().put(DAILY_QUEST_ID, 77),
                                             Message().put(DAILY_QUEST_ID, 5).put(DAILY_QUEST_PROGRESS, 1)}));
    EXPECT_EQ(player.text("DailyQuestsWindow/questsTxt"), "1/6") << "an unknown quest is left out";
    EXPECT_TRUE(player.reads("New quests"));
}

TEST(DailyPlay, ANewDayBringsQuestsAtOnceAndTheCalendarInTheNextRoom) {
    TownPlayer player;
    const std::size_t before = mine<DailyQuests>().quests().size();
    player.command("clock 1d");
    ServerExtension::setDate(nowMilliseconds());
    ServerExtension::DISPATCHER().dispatchEvent(ServerEvent(ServerEvent::DAY_CHANGE));
    ASSERT_TRUE(player.reads("New quests"));
    EXPECT_GT(mine<DailyQuests>().quests().size(), before);
    EXPECT_TRUE(staysQuiet(player));
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_GUILD));
    EXPECT_TRUE(player.see("DailyRewardWindow"));
}

TEST(DailyPlay, EventLootIsClaimedOneByOneAndStaysClaimed) {
    TownPlayer player;
    player.command("set me {pvp1: 1, rif1: 1, gve1: 1}");
    me().setPvpEventLootID(1);
    me().setRiftEventLootID(1);
    me().setGveEventLootID(1);
    player.refuse({RIFT_DALC, RunCommand::EVENT_LOOT_ITEMS}, ErrorCode::EVENT_ALREADY_LOOTED);
    player.delay(GvECommand::EVENT_LOOT_ITEMS, 1500);
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_GUILD));
    player.press("ItemListWindow/closeBtn");
    player.press("DialogWindow/closeBtn");
    ASSERT_TRUE(player.until([] { return !DialogManager::hasPopup() && DialogManager::isLoading(); }));
    EXPECT_FALSE(runCheckChain()) << "a claim is still out";
    player.press("ItemListWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
    EXPECT_EQ(player.character().get(PVP_EVENT_LOOT_ID), -1);
    EXPECT_EQ(player.character().get(GVE_EVENT_LOOT_ID), -1);
}

TEST(DailyPlay, EventLootIsClaimedAtTheLoginOnAndroid) {
    TownPlayer player({.platform = 1, .prepare = [](world::Player& wick) { wick.put(RIFT_EVENT_LOOT_ID, 1); }});
    EXPECT_TRUE(player.until([] { return me().riftEventLootID() < 0; }));
}

TEST(DailyPlay, EventLootWaitsForTheEndOfABattle) {
    TownPlayer player;
    player.command("set me {pvp1: 1}");
    me().setPvpEventLootID(1);
    player.command("battle me duel frogs 5");
    ASSERT_TRUE(player.see("Battle"));
    EXPECT_TRUE(staysQuiet(player));
}

TEST(DailyPlay, TheShoresRewardFollowsItsIntroAndARefusalIsNotRepeated) {
    TownPlayer player;
    player.character().put(CHARACTER_DAILY_FISHING_DATE, dateFromNow(-secondsOf("1d")));
    me().setDailyFishingDate(std::nullopt);
    player.refuse(CharacterCommand::DAILY_FISHING_REWARD, ErrorCode::EVENT_ALREADY_LOOTED);
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_FISHING));
    hearOut(player);
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
    player.command("clear");
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_TOWN));
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_FISHING));
    player.press("ItemListWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
}

TEST(DailyPlay, ARefusedBundleOfferIsAskedForAgainOnlyInTheNextRoom) {
    TownPlayer player;
    me().setNbpDate(std::nullopt);
    player.refuse(CharacterCommand::NBP_CHECK, ErrorCode::ALREADY_PURCHASED);
    ASSERT_TRUE(runCheckChain());
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(staysQuiet(player));
    player.command("clear");
    ASSERT_TRUE(travel(player, InstanceRef::INSTANCE_TYPE_GUILD));
    EXPECT_TRUE(player.see("DialogPopup"));
    EXPECT_GT(me().nbpMilliseconds(), 0);
}

TEST(DailyPlay, TheWelcomeGiftWaitsForABattleDuringItsStory) {
    LocalWorld world;
    world.start();
    const auto greet = [&](world::Player& veteran) {
        quietInWorld(world.game(), veteran);
        std::vector<Message> inventory = Messages(veteran.get(CHARACTER_INVENTORY));
        std::erase_if(inventory, [](const Message& stack) {
            return stack.get(ITEM_ID) == 7 && stack.get(ITEM_TYPE) == world::CONSUMABLE;
        });
        veteran.put(CHARACTER_INVENTORY, inventory).put(CHARACTER_POWER, 5000).put(CHARACTER_AGILITY, 500);
    };
    Player player(world, {.parameters = {{"userID", "veteran"}}, .popups = true, .prepare = greet});
    player.enterTown();
    ASSERT_TRUE(player.see("DialogPopup"));
    saveState().setBattleSpeed(me().id(), 2);
    me().setAutoPilot(true);
    player.command("battle me test boars 1 0.5");
    ASSERT_TRUE(player.see("Battle"));
    ASSERT_TRUE(player.until([&] { return !currentBattle() || player.sees("DialogWindow"); }, 200));
    if (currentBattle())
        player.press("DialogWindow/closeBtn");
    ASSERT_TRUE(player.until([] { return !currentBattle(); }));
    ASSERT_TRUE(hearOut(player));
    EXPECT_TRUE(player.see("ItemListWindow"));
}

TEST(DailyPlay, TheLetterboxGivesEachGiftOnce) {
    TownPlayer player({.newcomer = true});
    use(InstanceObjectRef::OBJECT_TYPE_REWARD);
    ASSERT_TRUE(hearOut(player)) << "the parcel comes with a story";
    for (int gift = 0; gift < 2; ++gift) {
        player.press("ItemListWindow/closeBtn");
        ASSERT_TRUE(player.gone("ItemListWindow"));
        use(InstanceObjectRef::OBJECT_TYPE_REWARD);
    }
    EXPECT_TRUE(player.see("DialogWindow"));
    EXPECT_FALSE(player.sees("ItemListWindow"));
}

TEST(DailyPlay, BackInARoomAsksBeforeTheGameEnds) {
    TownPlayer player;
    player.key(SDLK_ESCAPE);
    player.press("DialogWindow/noBtn");
    EXPECT_TRUE(staysQuiet(player));
}

TEST(NewsPlay, PagesTurnByThemselvesUntilThePlayerPressesOne) {
    TownPlayer player({.newcomer = true});
    showNewsWindow();
    const Carousel& carousel = player.get<Carousel>("NewsWindow/Carousel");
    EXPECT_EQ(carousel.pages().size(), 6u) << "neither the expired page nor that of another platform";
    ASSERT_TRUE(player.until([&] { return carousel.page() == 1; }));
    player.step(1);
    player.press("NewsPanelObject");
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.gone("DialogWindow") && player.sees("NewsWindow")) << "the arena is locked";
    player.step(8);
    EXPECT_EQ(carousel.page(), 1) << "the player is busy with it";

    player.press("GamePanelIcon[0]");
    player.step(1);
    player.press("Carousel/leftBtn");
    player.step(8);
    EXPECT_EQ(carousel.page(), 5);
    player.press("NewsWindow/notesBtn");
    EXPECT_TRUE(player.reads("no longer bites"));
}

TEST(NewsPlay, FewerThanTwoPagesHaveNothingToTurn) {
    TownPlayer player;
    for (const std::string pages :
         {"", R"(<promo type="url" value="file:///etc/passwd"><text content="ui_yes" size="20"/></promo>)"}) {
        NewsBook::init(XMLDocument("<data><promos>" + pages + "</promos></data>").root());
        showNewsWindow();
        player.step(1);
        EXPECT_FALSE(player.sees("Carousel/rightBtn") || player.sees("GamePanelIcon") || player.sees("loadingIcon"));
        EXPECT_EQ(player.sees("NewsPanelObject/GameText"), !pages.empty());
        player.press("NewsWindow/closeBtn");
        ASSERT_TRUE(player.gone("NewsWindow"));
    }
}

TEST(NewsPlay, ARatingIsAskedForOnceOnIOS) {
    TownPlayer player({.platform = 2});
    saveState().setRatingsSeen(false);
    ASSERT_TRUE(runCheckChain());
    player.press("ResponseWindow/noBtn");
    player.step(1);
    EXPECT_TRUE(player.reads("What could be better?"));
    player.press("ResponseWindow/cornerBtn");
    EXPECT_TRUE(staysQuiet(player));
}

}  // namespace
