// Dungeon runs: their objects, their battles, the auto-pilot, and a server that misbehaves.

#include <fmt/format.h>

#include "DungeonPlay.h"
#include "hub/BattleScene.h"
#include "hub/Scenes.h"
#include "localworld/game/Fight.h"
#include "localworld/game/GameServer.h"
#include "localworld/game/Room.h"
#include "localworld/rooms/TownRoom.h"
#include "model/audio/AudioManager.h"
#include "model/consumable/ConsumableBook.h"
#include "model/currency/CurrencyBook.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/equipment/EquipmentBook.h"
#include "model/language/LanguageLink.h"
#include "model/platform/AdPlayer.h"
#include "model/service/ServiceBook.h"
#include "model/utility/SaveState.h"
#include "runtime/net/MessageText.h"
#include "runtime/time/PropertyTween.h"
#include "server/BattleAction.h"
#include "server/BattleConstants.h"
#include "server/CharacterConstants.h"
#include "server/DungeonAction.h"
#include "server/DungeonConstants.h"
#include "server/ErrorCode.h"
#include "server/GameConstants.h"
#include "server/InstanceConstants.h"
#include "ui/battle/Battle.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/Screen.h"
#include "ui/dungeon/DungeonNode.h"
#include "ui/dungeon/DungeonObject.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/game/TransitionScreen.h"
#include "ui/instance/Instance.h"
#include "ui/item/ItemTooltip.h"
#include "ui/platform/local/LocalServices.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/zone/ZoneNodeStarIcon.h"
#include "ui/zone/ZoneOpeners.h"

using namespace ServerConstants;

namespace {

const world::Item KEY(1, world::CONSUMABLE);

Dungeon& enter(Player& player, const std::string& dungeonAndPlan) {
    player.command("dungeon me " + dungeonAndPlan);
    return awaitRun(player);
}

// Brings the party into a room, as far as its enemies allow.
void walkTo(Player& player, int row, int column) {
    Dungeon& run = awaitRun(player);
    const GridTile* centre = run.getNode(row, column)->getTile();
    run.party().setPath(run.generatePath(run.party(), run.getTileByPosition(centre->xPos + 2, centre->yPos + 2)));
    player.until([&] { return !run.party().moving(); });
    player.step(0.5);
}

void pressObject(Player& player, int row, int column) {
    walkTo(player, row, column);
    player.press(*currentDungeon()->getNode(row, column)->object());
}

// Back to the town, without the window that follows the run.
void leave(Player& player) {
    awaitRun(player);
    player.press("Dungeon/exitBtn");
    answer(player, "yesBtn");
    ASSERT_TRUE(player.until([] { return !currentDungeon() && !DialogManager::find<TransitionScreen>(); }));
    DialogManager::clearDialogs({});
}

Message at(int row, int column) {
    return Message().put(DUNGEON_NODE_ROW, row).put(DUNGEON_NODE_COLUMN, column);
}

void pushFromRoom(Player& player, DungeonAction action, const Message& values = Message()) {
    player.character().room->tell(action, values);
    player.step(0.1);
}

TEST(Dungeon, TheVeteranBuysAKeyAndAWareDeclinesTheShrineAndTakesAPotion) {
    TownPlayer player({.prepare = [](world::Player& veteran) { veteran.take({{KEY.id, KEY.type, 5}}); }});
    Dungeon& run = enter(player, "gladechapel market");

    pressObject(player, 0, 0);
    player.press("DungeonTreasureWindow/actionBtn");
    answer(player, "yesBtn");
    answer(player, "yesBtn");
    player.press("ItemListWindow/closeBtn");
    ASSERT_TRUE(player.gone("ItemListWindow"));
    EXPECT_EQ(player.text("DungeonTreasureWindow/keysTxt"), "1");
    player.press("DungeonTreasureWindow/actionBtn");
    answer(player, "yesBtn");
    player.press("ItemListWindow/closeBtn");
    EXPECT_TRUE(player.gone("DungeonTreasureWindow"));
    EXPECT_TRUE(run.getNode(0, 0)->empty());
    EXPECT_TRUE(run.getNode(0, 0)->getTile()->walkable);

    // A refusal leaves the merchant's window as it was.
    const ItemData ware = run.getNode(0, 2)->object()->items.at(0);
    const int owned = me().getItemQty(*ware.itemRef), purse = me().gold() + me().credits();
    pressObject(player, 0, 2);
    player.refuse(DungeonAction::OBJECT_ACTIVATE, ErrorCode::INVALID_COST);
    player.press("DungeonMerchantWindow/actionBtn");
    answer(player, "yesBtn");
    answer(player, "closeBtn");
    player.command("clear");
    player.press("DungeonMerchantWindow/actionBtn");
    answer(player, "yesBtn");
    player.press("ItemListWindow/closeBtn");
    EXPECT_EQ(me().getItemQty(*ware.itemRef), owned + 1);
    EXPECT_LT(me().gold() + me().credits(), purse);
    EXPECT_EQ(me().gold(), player.character().get(CHARACTER_GOLD));

    pressObject(player, 1, 0);
    answer(player, "noBtn");
    EXPECT_FALSE(run.getNode(1, 0)->empty());

    const DungeonEntity& maren = *run.party().entities()[0];
    const int potions = maren.consumables();
    player.press("DungeonEntityTile/frame");
    player.press("ItemSelectWindow/ItemSelectTile");
    answer(player, "yesBtn");
    EXPECT_EQ(maren.consumables(), potions - 1);
    EXPECT_EQ(maren.shieldCurrent(), maren.shieldTotal());
    EXPECT_EQ(me().getItemQty(*ConsumableBook::lookup(KEY.id)), 0);
}

TEST(Dungeon, AWareBoughtForCreditsIsReportedOnlyWhenItArrives) {
    TownPlayer player({.platform = AppInfo::PLATFORM_ANDROID});
    const auto reports = [] { return local<LocalGameAnalytics>(services().analytics).calls("itemPurchase").size(); };
    const std::vector<Ref<EquipmentRef>> gear = EquipmentBook::rows();
    const auto dear = std::ranges::find_if(gear, [](const Ref<EquipmentRef>& piece) {
        const Ref<ItemRef> price = piece->rarityRef()->merchantServiceRef();
        return price && price->getCostCurrencyID() == CurrencyRef::CURRENCY_CREDITS;
    });
    ASSERT_NE(dear, gear.end());
    const Message ware = world::listOf({world::Item((*dear)->id, world::EQUIPMENT)});
    enter(player, "gladechapel market");
    const Message merchant = at(0, 2).put(DUNGEON_OBJECT_ID, 0).put(DUNGEON_OBJECT_TYPE, DungeonObject::TYPE_MERCHANT);
    pushFromRoom(player, DungeonAction::OBJECT_ADD, Message().put(DUNGEON_NODES, {Message(merchant).add(ware)}));
    pressObject(player, 0, 2);
    player.drop(DungeonAction::OBJECT_ACTIVATE);
    player.press("DungeonMerchantWindow/actionBtn");
    answer(player, "yesBtn");
    EXPECT_EQ(reports(), 0u);
    pushFromRoom(player, DungeonAction::ITEMS_ADDED, ware);
    pushFromRoom(player, DungeonAction::ITEMS_ADDED, ware);
    EXPECT_EQ(reports(), 1u);
}

TEST(Dungeon, KeysWalkUncoverRoomsAndStartTheAutoPilotWhichPicksUpAPurse) {
    TownPlayer player;
    Dungeon& run = enter(player, "gladethird third");
    const DungeonNode &start = *run.getNode(1, 0), &beyond = *run.getNode(1, 2);
    EXPECT_FALSE(beyond.seen() || beyond.object()->parent());

    const int gold = me().gold(), found = run.getNode(1, 1)->object()->items.at(0).qty;
    player.key(SDLK_SPACE);
    ASSERT_TRUE(player.until([&] { return me().gold() != gold; }));
    // A key takes the party back from the auto-pilot.
    player.hold(SDLK_a, 0.1);
    EXPECT_FALSE(me().autoPilot());
    EXPECT_EQ(me().gold(), gold + found);
    EXPECT_EQ(me().gold(), player.character().get(CHARACTER_GOLD));
    EXPECT_TRUE(beyond.vis() && beyond.object()->parent());

    walkTo(player, 1, 0);
    player.hold(SDLK_a, 2);
    EXPECT_EQ(run.party().tile()->xPos, 1) << "at the wall";
    EXPECT_TRUE(start.vis() && beyond.seen() && !beyond.vis());
    player.key(SDLK_ESCAPE);
    EXPECT_TRUE(player.reads(lang::DUNGEON_EXIT_CONFIRM()));
}

TEST(Dungeon, CoinsArePickedUpByPressingThem) {
    TownPlayer player;
    const Dungeon& run = enter(player, "gladepath lane");
    const int gold = me().gold();
    player.press(*run.getNode(0, 1)->object());
    EXPECT_TRUE(player.until([&] { return me().gold() > gold; }));
}

// The picture moves with the party, and the second press meets the ground.
TEST(Dungeon, ADoublePressOnAChestOpensIt) {
    TownPlayer player;
    Dungeon& run = enter(player, "gladepath halls");
    DungeonObject* chest = nullptr;
    for (const Ref<DungeonNode>& node : run.nodes())
        if (DungeonObject* object = node->object().get();
            object && object->type == DungeonObject::TYPE_TREASURE && !chest)
            chest = object;
        else
            node->setObject(nullptr);
    std::vector<GridTile*> way = run.generatePath(run.party(), chest->tile());
    way.resize(way.size() - 5);
    run.party().setPath(way);
    ASSERT_TRUE(player.until([&] { return !run.party().moving(); }));
    const Point here = player.centreOf("DungeonPlayer");
    player.press(player.centreOf("DungeonObject"));
    player.press(here);
    EXPECT_FALSE(player.until(DialogManager::hasPopup, 2)) << "a press elsewhere calls the party off";

    const Point at = player.centreOf("DungeonObject");
    player.press(at);
    player.step(0.15);
    player.press(Point{at.x + 22, at.y + 22});
    EXPECT_TRUE(player.until(DialogManager::hasPopup));
}

TEST(Dungeon, TheAutoPilotUsesAnObjectThatStandsBesideItInTheNextRoom) {
    TownPlayer player({.platform = 2});
    ASSERT_TRUE(player.until(AppInfo::adsAvailable));
    Dungeon& run = enter(player, "gladechapel market");
    DungeonNode& next = *run.getNode(1, 2);
    for (const Ref<DungeonNode>& node : run.nodes())
        if (node != &next)
            node->setObject(nullptr);
    GridTile* edge = run.getTileByPosition(next.getTile()->xPos - DungeonPlan::TILE_DENSITY / 2, next.getTile()->yPos);
    next.object()->setTile(edge);
    edge->walkable = false;
    run.party().setTile(run.getTileByPosition(edge->xPos - 1, edge->yPos));
    me().setAutoPilot(true);
    EXPECT_TRUE(player.see("DungeonAdWindow"));
}

TEST(Dungeon, AnAdvertPaysOnAPhoneUntilThePlayerSwitchesThemOff) {
    TownPlayer player({.platform = 2});
    ASSERT_TRUE(player.until(AppInfo::adsAvailable));
    Dungeon& run = enter(player, "gladechapel market");
    pressObject(player, 1, 2);
    player.press("DungeonAdWindow/CheckBox");
    for (const auto outcome : {LocalKit::FAIL, LocalKit::SUCCEED}) {
        local<LocalAdNetwork>(services().adNetwork).outcome = outcome;
        player.press("DungeonAdWindow/actionBtn");
        player.press(player.centreOf("DungeonAdWindow/closeBtn"));
        player.step(0.5);
    }
    player.press("ItemListWindow/closeBtn");
    ASSERT_TRUE(player.gone("DungeonAdWindow"));
    EXPECT_TRUE(run.getNode(1, 2)->empty());

    leave(player);
    ASSERT_TRUE(player.until(AppInfo::adsAvailable));
    EXPECT_TRUE(enter(player, "gladechapel market").getNode(1, 2)->empty());
}

TEST(Dungeon, AnAdvertThatEndsWithoutAResultHoldsNobody) {
    TownPlayer player({.platform = 2});
    ASSERT_TRUE(player.until(AppInfo::adsAvailable));
    enter(player, "gladechapel market");
    auto& network = local<LocalAdNetwork>(services().adNetwork);
    network.outcome = LocalKit::SILENT;
    pressObject(player, 1, 2);
    player.press("DungeonAdWindow/actionBtn");
    network.dispatchEvent(AdNetwork::OPENED);
    player.step(AdPlayer::WATCH_LIMIT / 1000 + 1);
    EXPECT_FALSE(AudioManager::paused());
    player.press("DungeonAdWindow/closeBtn");
    ASSERT_TRUE(player.gone("DungeonAdWindow"));
    network.outcome = LocalKit::SUCCEED;
    pressObject(player, 1, 2);
    player.press("DungeonAdWindow/actionBtn");
    EXPECT_TRUE(player.see("LocalAdvertWindow"));
}

TEST(Dungeon, TheAutoPilotGoesOnWhenNothingHoldsItAnyMore) {
    TownPlayer player;
    Dungeon& run = enter(player, "gladepath halls");
    const auto walks = [&] { return run.party().moving() || run.extension->paused(); };
    inform("", "Wait");
    me().setAutoPilot(true);
    player.step(1);
    EXPECT_FALSE(walks());
    answer(player, "closeBtn");
    EXPECT_TRUE(player.until(walks, 2));
}

TEST(Dungeon, RefusesARunThatCannotBeBuilt) {
    TownPlayer player;
    const auto push = [&](int dungeon, int rows, int partyRow) {
        const Message party =
            Message().put(CHARACTER_ID, 1).put(DUNGEON_PLAYER_ROW, partyRow).put(DUNGEON_PLAYER_COLUMN, 0);
        player.push(GameCommand::ENTER_DUNGEON, Message()
                                                    .put(SERVER_ROOM_ID, 99)
                                                    .put(DUNGEON_ID, dungeon)
                                                    .put(DUNGEON_ROWS, rows)
                                                    .put(DUNGEON_COLUMNS, 1)
                                                    .put(DUNGEON_NODES, {at(0, 0)})
                                                    .put(DUNGEON_PLAYERS, {party}));
    };
    for (const auto& [dungeon, rows, partyRow] :
         {std::tuple(9999, 1, 0), {0, 2'000'000'000, 0}, {0, -1, 0}, {0, 2, 1}}) {
        push(dungeon, rows, partyRow);
        answer(player, "closeBtn");
        EXPECT_FALSE(currentDungeon());
        EXPECT_EQ(scenes()->current(), scenes()->instance());
    }
    // A room without exits and a party without members are enough.
    push(0, 1, 0);
    EXPECT_TRUE(awaitRun(player).party().isDead());
}

TEST(Dungeon, IgnoresPushesThatNameNothingOrComeFromAnEarlierRoom) {
    TownPlayer player;
    enter(player, "gladechapel market");
    const Ref<world::Room> earlier = player.character().room;
    leave(player);
    Dungeon& run = enter(player, "gladechapel market");

    using enum DungeonAction;
    earlier->tell(player.character(), int(OBJECT_REMOVE), *messageFromText("{dun1: 0, dun2: 0}"));
    const std::string own = fmt::format("dun8: {}", me().id());
    const std::pair<DungeonAction, std::string> pushes[] = {
        {OBJECT_REMOVE, "{dun1: 2, dun2: 0}"},
        {OBJECT_DISABLE, "{dun1: -5, dun2: 70}"},
        {OBJECT_ADD, "{dun0: [{dun1: 9, dun2: 9, dun13: 0, dun14: 1}, {dun1: 1, dun2: 1, dun13: 77, dun14: 1}]}"},
        {OBJECT_ADD, "{dun0: [{dun1: 1, dun2: 1, dun13: 0, dun14: 5}]}"},
        {ENTITY_ORDER, "{" + own + ", dun17: [0, 0]}"},
        {ENTITY_ORDER, "{" + own + ", dun17: [3]}"},
        {ENTITY_VALUES, "{" + own + ", dun27: true, dun17: [{dun18: 8, dun24: 0}]}"},
        {ENTITY_UPDATE, "{dun8: 4242, dun18: 0}"},
        {PLAYER_DEFEAT, "{dun8: 4242}"},
        {OBJECT_ACTIVATE, "{}"},
    };
    for (const auto& [action, values] : pushes)
        pushFromRoom(player, action, messageFromText(values).value());
    EXPECT_FALSE(run.getNode(0, 0)->empty());
    EXPECT_TRUE(run.getNode(1, 1)->empty());
    EXPECT_EQ(run.party().entities().size(), 1);
    EXPECT_FALSE(run.party().isDead() || run.extension->busy() || DialogManager::hasPopup());
}

TEST(Dungeon, AnEncounterThatIsRefusedLeavesTheEnemyToBeTriedAgain) {
    TownPlayer player;
    Dungeon& run = enter(player, "gladepath halls");
    player.refuse(DungeonAction::OBJECT_ACTIVATE, ErrorCode::BATTLES_DISABLED);
    walkTo(player, 0, 1);
    // The party has stopped on the first tile of the enemy's room.
    EXPECT_EQ(run.party().tile()->xPos, DungeonPlan::TILE_DENSITY);
    EXPECT_TRUE(run.extension->paused());
    answer(player, "closeBtn");
    EXPECT_FALSE(run.extension->busy());

    player.drop(DungeonAction::OBJECT_ACTIVATE);
    player.drop(GameCommand::ENTER_BATTLE);
    player.press(*run.getNode(0, 1)->object());
    ASSERT_TRUE(player.until([&] { return run.extension->paused(); }));
    player.command("clear");
    player.push(GameCommand::ENTER_BATTLE, Message().put(ERROR_CODE, ErrorCode::BATTLES_DISABLED));
    answer(player, "closeBtn");
    EXPECT_FALSE(run.extension->busy());
}

TEST(Dungeon, AfterARefusalTheAutoPilotRestsUntilItIsSwitchedOnAgain) {
    TownPlayer player;
    Dungeon& run = enter(player, "gladepath halls");
    player.refuse(DungeonAction::OBJECT_ACTIVATE, ErrorCode::BATTLES_DISABLED);
    me().setAutoPilot(true);
    answer(player, "closeBtn");
    EXPECT_FALSE(player.see("DialogWindow", 15));

    // Nothing else is left, but the run is not cleared while the enemy stands beside the party.
    const DungeonNode* here = run.getPartyNode();
    ASSERT_TRUE(here->forced());
    for (const Ref<DungeonNode>& node : run.nodes())
        if (node != here)
            node->setObject(nullptr);
    pushFromRoom(player, DungeonAction::OBJECT_REMOVE, at(0, 0));
    EXPECT_FALSE(DialogManager::hasPopup());

    player.command("clear");
    me().setAutoPilot(false);
    letAutoPilotPlay(player);
}

TEST(Dungeon, AnEnemyThatIsMetWhileAnAnswerIsAwaitedComesWhenItHasCome) {
    TownPlayer player;
    Dungeon& run = enter(player, "gladepath halls");
    player.press("DungeonEntityTile/frame");
    player.press("ItemSelectWindow/ItemSelectTile");
    player.command("delay room 6000");
    answer(player, "yesBtn");
    run.party().setPath(run.generatePath(run.party(), run.getNode(0, 1)->getTile()));
    ASSERT_TRUE(player.until([&] { return !run.party().moving(); }));
    ASSERT_TRUE(run.getPartyNode()->forced() && run.extension->waiting() && !run.extension->paused());
    EXPECT_TRUE(player.until([&] { return run.extension->paused(); }));
}

TEST(Dungeon, ARefusedExitLeavesTheRunAsItWas) {
    TownPlayer player;
    const Dungeon& run = enter(player, "gladepath halls");
    player.refuse(DungeonAction::PLAYER_EXIT, ErrorCode::BATTLES_DISABLED);
    player.press("Dungeon/exitBtn");
    answer(player, "yesBtn");
    answer(player, "closeBtn");
    EXPECT_FALSE(run.extension->busy() || player.sees("LoadingWindow"));
    player.command("clear");
    leave(player);
}

TEST(Dungeon, AnEnemyTakesAwayWhatThePlayerHasNotAnswered) {
    for (const bool potion : {false, true}) {
        TownPlayer player;
        Dungeon& run = enter(player, "gladepath halls");
        player.press(potion ? "DungeonEntityTile/frame" : "Dungeon/exitBtn");
        if (potion)
            player.press("ItemSelectWindow/ItemSelectTile");
        const Point yes = player.centreOf("DialogWindow/yesBtn");
        run.party().setPath(run.generatePath(run.party(), run.getNode(0, 1)->getTile()));
        ASSERT_TRUE(player.until([&] { return run.extension->paused(); }));
        player.press(yes);
        EXPECT_EQ(run.extension->phase(), DungeonExtension::APPROACH);
        EXPECT_FALSE(run.extension->waiting());
        ASSERT_TRUE(player.until([] { return !DialogManager::hasPopup(); }, 0.9));
        letAutoPilotPlay(player);
        EXPECT_TRUE(player.until([] { return !currentDungeon(); }, 60));
    }
}

TEST(Dungeon, ABattleThatNeverComesEndsTheConnection) {
    for (const bool inRoom : {true, false}) {
        TownPlayer player;
        const Dungeon& run = enter(player, "gladepath halls");
        player.drop(DungeonAction::OBJECT_ACTIVATE);
        player.drop(GameCommand::ENTER_BATTLE);
        if (!inRoom)
            player.character().room->leave(player.character());
        walkTo(player, 0, 1);
        ASSERT_TRUE(player.until([&] { return run.extension->phase() == DungeonExtension::CHALLENGE; }));
        if (inRoom)
            pushFromRoom(player, DungeonAction::ENTITY_VALUES);
        EXPECT_TRUE(player.see("DialogWindow", 40)) << inRoom;
    }
}

TEST(Dungeon, ARoomThatComesWaitsBelowTheRunUntilThePlayerLeaves) {
    TownPlayer player;
    const Dungeon& run = enter(player, "gladepath halls");
    player.push(GameCommand::ENTER_INSTANCE, Message().put(INSTANCE_ID, 1));
    ASSERT_TRUE(player.until([] { return scenes()->instance() && !DialogManager::find<TransitionScreen>(); }));
    EXPECT_EQ(scenes()->current(), &run);
    // Here the next room is all that tells of the exit.
    player.drop(DungeonAction::PLAYER_EXIT);
    leave(player);
    EXPECT_TRUE(scenes()->shownRoom());
}

TEST(Dungeon, ARunHasItsFullTimeToComeOnceTheEntryIsAccepted) {
    TownPlayer player;
    showZoneWindow();
    pressNode(player, 8);
    player.delay(GameCommand::ENTER_ZONE_NODE, 20000);
    player.delay(GameCommand::ENTER_DUNGEON, 40000);
    player.press("ZoneNodeDifficultyTile[MIDNIGHT]/selectBtn");
    player.press("TeamWindow/acceptBtn");
    EXPECT_TRUE(player.until(currentDungeon, 45));
}

TEST(Dungeon, AnObjectWhosePictureFailsCanBeUsedAndShowsItInTheEnd) {
    TownPlayer player;
    player.command("refuse content/assets/dungeon 500");
    const Dungeon& run = enter(player, "gladechapel market");
    pressObject(player, 0, 0);
    player.press("DungeonTreasureWindow/closeBtn");
    player.command("clear");
    const DungeonNode& room = *run.getNode(0, 0);
    EXPECT_TRUE(player.until([&] { return !room.bounds().empty() && !room.object()->asset()->bounds().empty(); }));
}

TEST(Dungeon, AnEnemyFromAboveStaysInViewBelowTheWaitingMark) {
    TownPlayer player;
    const Dungeon& run = enter(player, "gladepath hollows");
    walkTo(player, 0, 1);
    player.step(0.5);
    ASSERT_TRUE(run.extension->paused());
    const DisplayObject& enemy = *run.getNode(0, 1)->object()->asset();
    EXPECT_GT(enemy.boundsIn(Screen::STAGE()).y, player.get("LoadingOverlay").boundsIn(Screen::STAGE()).bottom());
}

TEST(Dungeon, ARunTakesAwayWhatStandsOrOpensBeforeIt) {
    TownPlayer player;
    player.command("battle me zone boars 2 3");
    ASSERT_TRUE(player.until([] { return currentBattle() && currentBattle()->awaitsPlayer(); }, 20));
    player.push(
        BattleCommand::QUEUE,
        Message().put(BATTLE_QUEUE,
                      {Message().put(ACTION_TYPE, int(BattleAction::VICTORY)).put(BATTLE_ENTITY_ID, me().id())}));
    ASSERT_TRUE(player.see("VictoryWindow"));
    player.character().fight = {};
    player.command("dungeon me gladepath halls");
    inform("Late", "An answer has opened this.");
    EXPECT_TRUE(awaitRun(player).stage());
}

TEST(Dungeon, TheAutoPilotClearsARunAndTheMapFillsItsStar) {
    TownPlayer player;
    showZoneWindow();
    pressNode(player, 8);
    const std::string stars = player.text("ZoneWindow/starsTxt");
    player.press("ZoneNodeDifficultyTile[MIDNIGHT]/selectBtn");
    player.press("TeamWindow/acceptBtn");
    const Ref<Dungeon> run = &awaitRun(player);

    player.drag("DungeonEntityTile[0]/frame", "DungeonEntityTile[2]/frame");
    ASSERT_TRUE(player.until([&] { return run->party().entities()[0]->index == 2; }));
    player.refuse(DungeonAction::ENTITY_ORDER, ErrorCode::BATTLES_DISABLED);
    const DisplayObject& dragged = player.get("DungeonEntityTile[0]");
    const double place = dragged.y();
    player.drag("DungeonEntityTile[0]/frame", "DungeonEntityTile[1]/frame");
    answer(player, "closeBtn");
    EXPECT_EQ(dragged.y(), place) << "a refused formation goes back";
    player.command("clear");
    saveState().setDialogSeen(me().id(), "oldwick");
    letAutoPilotPlay(player);
    EXPECT_TRUE(std::ranges::all_of(run->nodes(), &DungeonNode::empty));
    EXPECT_EQ(me().gold(), player.character().get(CHARACTER_GOLD));
    EXPECT_EQ(me().exp(), player.character().get(CHARACTER_EXP));

    const ItemRef& gold = *CurrencyBook::lookup(CurrencyRef::CURRENCY_GOLD);
    EXPECT_EQ(getItemTooltipType(gold), ItemTooltip::TYPE_NONE) << "nothing is traded in before the map is back";
    player.press("ItemListWindow/closeBtn");
    ASSERT_TRUE(player.until([&] { return player.sees("ZoneWindow") && player.text("ZoneWindow/starsTxt") != stars; }));
    EXPECT_TRUE(PropertyTween::running(&player.which<ZoneNodeStarIcon>(
        [](ZoneNodeStarIcon& star) { return PropertyTween::running(&star) && star.filled(); })));
    EXPECT_EQ(scenes()->current(), scenes()->instance());
}

TEST(Dungeon, ALostRunReturnsToTheMapWithItsHint) {
    const auto weakButFarAlong = [](world::Player& wick) {
        for (int node = 1; node <= 6; ++node)
            wick.completeNode(1, node, 0);
    };
    TownPlayer player({.newcomer = true, .prepare = weakButFarAlong});
    mine<TutorialState>().setState(Tutorial::ZONE_NODE_DEFEAT, false);
    showZoneWindow();
    pressNode(player, 7);
    player.press("ZoneNodeWindow/enterBtn");
    player.press("TeamWindow/clearBtn");
    player.press("TeamWindow/acceptBtn");
    answer(player, "yesBtn");
    awaitRun(player);
    letAutoPilotPlay(player);
    EXPECT_TRUE(player.reads("Lost?"));
    EXPECT_FALSE(me().nodeIsCompleted(1, 7));
    player.press("Spotlight/ZoneNode/ImageAsset");
    EXPECT_TRUE(player.see("ZoneNodeDifficultyWindow"));
}

TEST(Dungeon, ABattleThatCutsTheEndOfARunShortReleasesIt) {
    TownPlayer player;
    enter(player, "gladethird third");
    player.press("Dungeon/exitBtn");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.until([] { return mine<DungeonScenes>().ending(); }));
    player.command("battle me script");
    ASSERT_TRUE(player.see("Battle"));
    EXPECT_TRUE(player.until([] { return !DialogManager::hasPopup(); }));
    EXPECT_EQ(currentDungeon(), nullptr) << "a held run would keep the hub's checks from ever running again";
}

TEST(Dungeon, AfterALostConnectionTheRunIsOfferedAgainAsItWas) {
    TownPlayer player;
    enter(player, "gladepath halls");
    player.press("DungeonEntityTile/frame");
    player.press("ItemSelectWindow/ItemSelectTile");
    answer(player, "yesBtn");
    const int potions = awaitRun(player).party().entities()[0]->consumables();
    walkTo(player, 0, 1);
    ASSERT_TRUE(player.see("Battle"));

    player.command("hangup");
    answer(player, "closeBtn");
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(player.reads(lang::DUNGEON_RECONNECT_CONFIRM()));
    answer(player, "yesBtn");
    player.press("ServerSelectWindow/ServerSelectTile");
    const Dungeon& run = awaitRun(player);
    EXPECT_EQ(run.party().entities()[0]->consumables(), potions);
    EXPECT_TRUE(run.getNode(0, 1)->forced());
    EXPECT_FALSE(run.party().isDead());
}

TEST(Dungeon, ANameThatFallsDueInARunIsAskedForOnceAfterTheLoot) {
    TownPlayer player;
    showZoneWindow();
    pressNode(player, 8);
    player.press("ZoneNodeDifficultyTile[MIDNIGHT]/selectBtn");
    player.press("TeamWindow/acceptBtn");
    awaitRun(player);
    me().addItems({{ServiceBook::getFirstServiceByType(ServiceRef::SERVICE_TYPE_CUSTOMIZE), 1}});
    letAutoPilotPlay(player);
    ASSERT_TRUE(player.until([] { return scenes()->instance() && !DialogManager::find<TransitionScreen>(); }));
    EXPECT_FALSE(player.sees("CharacterCustomizeWindow"));
    player.press("ItemListWindow/closeBtn");
    ASSERT_TRUE(player.see("CharacterCustomizeWindow"));
    EXPECT_EQ(DialogManager::dialogs().size(), 1u) << "neither a second one nor the map";
}

TEST(Dungeon, TenRunsLeaveNoObjectsBehind) {
    TownPlayer player({.residents = false});
    const auto playOnce = [&] {
        enter(player, "gladenight market");
        pressObject(player, 0, 0);
        player.press("DungeonTreasureWindow/closeBtn");
        leave(player);
        player.step(2);
        return Object::alive();
    };
    const int before = playOnce();
    int after = 0;
    for (int run = 0; run < 10; ++run)
        after = playOnce();
    // One run has some thousand objects; what grows here is the cache of art and rows.
    EXPECT_LT(after, before + 100);
}

}  // namespace
