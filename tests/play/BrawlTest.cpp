// Brawls: searching, opening and joining rooms, what happens in them, and a server that misbehaves.
#include <fmt/format.h>

#include "Steps.h"
#include "Town.h"
#include "hub/BattleScene.h"
#include "localworld/game/Brawl.h"
#include "model/character/Counter.h"
#include "model/language/ErrorMessage.h"
#include "model/utility/SaveState.h"
#include "runtime/input/Pointer.h"
#include "runtime/net/MessageText.h"
#include "server/BrawlConstants.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "ui/battle/Battle.h"
#include "ui/brawl/BrawlRoomWindow.h"
#include "ui/brawl/BrawlWindow.h"
#include "ui/utility/CheckBox.h"

using namespace ServerConstants;

namespace {

constexpr const char *YARD = "Yard brawl", *BEACH = "Beach brawl";

// Leads up to the options of a new room.
void summonBrawl(Player& player, const std::string& name) {
    player.press("MenuInterfaceBrawlTile");
    player.press("BrawlWindow/createBtn");
    if (player.text("BrawlCreateWindow/SummonPage/nameTxt") != name) {
        player.press("BrawlCreateWindow/leftBtn");
        player.step(0.5);
    }
    player.press("BrawlCreateWindow/summonBtn");
}

BrawlRoom& openBrawlRoom(Player& player, const std::string& name) {
    summonBrawl(player, name);
    player.press("BrawlCreateDifficultyWindow/createBtn");
    return *player.get<BrawlRoomWindow>("BrawlRoomWindow").room;
}

// Whether the slots come to show these names; "-" is an empty one.
testing::AssertionResult seats(Player& player, const std::string& expected) {
    const BrawlRoom& room = *player.get<BrawlRoomWindow>("BrawlRoomWindow").room;
    std::string names;
    const bool seated = player.until([&] {
        names.clear();
        for (const BrawlRoom::Slot& slot : room.slots())
            names += (names.empty() ? "" : " ") + (slot ? slot->characterData->name : "-");
        return names == expected && !DialogManager::isLoading();
    });
    return seated ? testing::AssertionSuccess() : testing::AssertionFailure() << names;
}

bool pressable(Player& player, const std::string& path) {
    return player.get(path).mouseEnabled();
}

world::Brawl* worldRoom(Player& player) {
    return world::Brawl::of(player.world().game(), player.character());
}

void winBrawl(Player& player) {
    saveState().setBattleSpeed(me().id(), 2);
    me().setAutoPilot(true);
    ASSERT_TRUE(player.see("Battle"));
    EXPECT_TRUE(currentBattle()->field->background());
    EXPECT_FALSE(player.sees("BrawlWindow"));
    ASSERT_TRUE(player.see("VictoryResults/regroupBtn", 120));
    player.step(3);
}

const Player::Options STRONG{
    .prepare = [](world::Player& own) { own.put(CHARACTER_POWER, 2000).put(CHARACTER_STAMINA, 2000); }};

TEST(BrawlPlay, ALeaderInvitesSwapsKicksStartsAndRegroups) {
    TownPlayer player(STRONG);
    const int energy = me().energy->value();
    const BrawlRoom& room = openBrawlRoom(player, YARD);
    EXPECT_EQ(player.text("BrawlRoomWindow/difficultyTxt"), "Wild") << "first in its tier, but last by its id";

    player.press("BrawlRoomSlotTile[1]/inviteBtn");
    player.press("CharacterSelectTile[Mira]/onlineSelectBtn");
    EXPECT_TRUE(player.gone("CharacterSelectTile")) << "the hidden room hears that she has joined";
    player.press("BrawlRoomInviteWindow/otherBtn");
    player.type("BrawlRoomInviteOtherPanel/inputTxt", "Bram");
    player.key(SDLK_RETURN);
    player.press("BrawlRoomInviteWindow/closeBtn");
    ASSERT_TRUE(seats(player, "Maren Mira Bram"));
    EXPECT_FALSE(pressable(player, "BrawlRoomWindow/startBtn"));

    player.drag("BrawlRoomSlotTile[0]/frame", "BrawlRoomSlotTile[2]/frame");
    ASSERT_TRUE(seats(player, "Bram Mira Maren"));
    player.press("BrawlRoomSlotTile[Bram]/kickBtn");
    player.press("DialogWindow/yesBtn");
    player.press("BrawlRoomSlotTile[Mira]/upBtn");
    ASSERT_TRUE(seats(player, "Mira - Maren"));

    ASSERT_TRUE(player.until([&] { return room.getReady(); }));
    player.press("BrawlRoomWindow/startBtn");
    player.press("DialogWindow/yesBtn");
    winBrawl(player);
    EXPECT_EQ(me().energy->value(), energy - 15);
    player.press("VictoryResults/regroupBtn");
    EXPECT_TRUE(seats(player, "Mira - Maren"));
    EXPECT_TRUE(player.until([&] { return pressable(player, "BrawlRoomWindow/startBtn"); }));
}

TEST(BrawlPlay, ARoomThatTheServerForgotCanBeClosed) {
    TownPlayer player;
    openBrawlRoom(player, YARD);
    // As a member can be who has just become the leader.
    worldRoom(player)->setReady(player.character(), true);
    player.step(0.1);
    player.refuse(BrawlCommand::LEAVE, ErrorCode::ROOM_NOT_AVAILABLE);
    for (const bool stays : {true, false}) {
        player.press("BrawlRoomWindow/closeBtn");
        player.press("DialogWindow/yesBtn");
        EXPECT_TRUE(player.reads(ErrorCode::getErrorMessage(ErrorCode::ROOM_NOT_AVAILABLE)));
        player.press("DialogWindow/closeBtn");
        EXPECT_EQ(player.gone("BrawlRoomWindow", 3), !stays);
    }
}

TEST(BrawlPlay, QuestionsAndDragsEndWithTheirPlayers) {
    TownPlayer player;
    openBrawlRoom(player, YARD);
    player.press("BrawlRoomWindow/startBtn");
    ASSERT_TRUE(player.see("DialogWindow"));
    player.command("brawljoin Mira me");
    EXPECT_TRUE(player.gone("DialogWindow")) << "whether to start without anybody";

    player.press("BrawlRoomSlotTile[Mira]/kickBtn");
    ASSERT_TRUE(player.see("DialogWindow"));
    player.command("brawlleave Mira");
    EXPECT_TRUE(player.gone("DialogWindow"));

    player.command("brawljoin Mira me");
    ASSERT_TRUE(seats(player, "Maren Mira -"));
    const Point from = player.centreOf("BrawlRoomSlotTile[1]/frame"),
                to = player.centreOf("BrawlRoomSlotTile[0]/frame");
    Pointer& pointer = player.application().pointer();
    pointer.move(from);
    pointer.press(from);
    pointer.move(to);
    player.step(0.1);
    player.command("brawlleave Mira");
    pointer.release(to);
    player.step(1);
    EXPECT_TRUE(seats(player, "Maren - -"));
}

TEST(BrawlPlay, WhoIsSentOutWhileHeShopsGetsBackToTheSearch) {
    TownPlayer player;
    openBrawlRoom(player, YARD);
    player.press("BrawlRoomWindow/energyBtn");
    ASSERT_TRUE(player.see("ServiceWindow"));
    player.push(BrawlCommand::REMOVED);
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.gone("BrawlRoomWindow") && player.see("BrawlWindow"));
}

TEST(BrawlPlay, WhoeverFightsElsewhereLeavesTheRoom) {
    TownPlayer player;
    openBrawlRoom(player, YARD);
    ASSERT_TRUE(worldRoom(player));
    player.command("battle me duel");
    ASSERT_TRUE(player.see("Battle"));
    EXPECT_FALSE(worldRoom(player));
}

TEST(BrawlPlay, AMemberGetsReadyInAResidentsRoomAndLeavesAfterTheBattle) {
    TownPlayer player(STRONG);
    player.press("MenuInterfaceBrawlTile");
    player.press("BrawlSearchRoomTile[Beach brawl]/joinBtn");
    ASSERT_TRUE(seats(player, "Ysolt Sorrel Maren - -"));
    for (const char* control : {"BrawlRoomSlotTile[1]/kickBtn", "BrawlRoomSlotTile[2]/upBtn",
                                "BrawlRoomSlotTile[3]/inviteBtn", "BrawlRoomWindow/private"})
        EXPECT_FALSE(pressable(player, control)) << control;
    player.drag("BrawlRoomSlotTile[0]/frame", "BrawlRoomSlotTile[1]/frame");
    EXPECT_FALSE(player.see("DialogWindow", 1));

    player.type("BrawlRoomChatBox/inputTxt", "<b>^up^</b>");
    player.press("BrawlRoomChatBox/sendBtn");
    EXPECT_TRUE(player.reads("Maren: <b>^up^</b>"));
    player.press("BrawlRoomWindow/readyBtn");
    ASSERT_TRUE(player.see("BrawlRoomWindow/unreadyBtn"));
    EXPECT_FALSE(pressable(player, "BrawlRoomWindow/closeBtn"));
    player.key(SDLK_ESCAPE);
    player.press("DialogWindow/noBtn");

    winBrawl(player);
    player.press("VictoryResults/closeBtn");
    ASSERT_TRUE(player.see("BrawlWindow/BrawlSearchRoomTile"));
    EXPECT_FALSE(worldRoom(player));
}

TEST(BrawlPlay, TheBeatenRegroupOrGoBackToTheSearch) {
    TownPlayer player({.prepare = [](world::Player& own) { own.put(CHARACTER_POWER, 0).put(CHARACTER_STAMINA, 0); }});
    saveState().setBattleSpeed(me().id(), 2);
    saveState().setAutoPilotDeathDisable(false);
    me().setAutoPilot(true);
    const auto lose = [&player] {
        player.press("BrawlRoomWindow/startBtn");
        player.press("DialogWindow/yesBtn");
        return player.see("Battle") && player.see("DialogWindow/noBtn", 120);
    };
    openBrawlRoom(player, YARD);
    ASSERT_TRUE(lose());
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(seats(player, "Maren - -"));

    ASSERT_TRUE(lose());
    player.step(1);
    player.key(SDLK_ESCAPE);
    ASSERT_TRUE(player.see("BrawlWindow/BrawlSearchRoomTile")) << "the first choice is not kept";
    EXPECT_FALSE(worldRoom(player));
}

TEST(BrawlPlay, AnInvitedGuestIsThrownOutAndALostConnectionFreesTheSlot) {
    TownPlayer player;
    player.command("brawlinvite Corin me");
    player.press("GameNotification/leftBtn");
    ASSERT_TRUE(seats(player, "Corin Maren -"));
    player.press("BrawlRoomWindow/closeBtn");
    player.command("brawlkick Corin me");
    ASSERT_TRUE(player.gone("DialogWindow/yesBtn"));
    EXPECT_TRUE(player.reads("You were sent out of the brawl."));
    player.press("DialogWindow/closeBtn");

    player.press("BrawlSearchRoomTile[Beach brawl]/joinBtn");
    ASSERT_TRUE(seats(player, "Ysolt Sorrel Maren - -"));
    const world::Player& own = player.character();
    player.world().game().hangUp();
    EXPECT_FALSE(world::Brawl::of(player.world().game(), own));
    EXPECT_TRUE(player.gone("BrawlRoomWindow"));
}

TEST(BrawlPlay, AnInvitationWaitsForTheEndOfABattle) {
    TownPlayer player;
    player.command("brawlinvite Corin me");
    ASSERT_TRUE(player.see("GameNotification/leftBtn"));
    player.command("battle me zone boars 2 3");
    ASSERT_TRUE(player.see("Battle") && player.gone("TransitionScreen"));
    player.press("GameNotification/leftBtn");
    EXPECT_TRUE(player.reads("You are in a battle already."));
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.see("GameNotification/leftBtn"));
}

TEST(BrawlPlay, OptionsAreKeptAndARoomCostsEnergy) {
    TownPlayer player({.prepare = [](world::Player& own) { own.put(CHARACTER_ENERGY, 7); }});
    summonBrawl(player, YARD);
    pickOption(player, "BrawlCreateDifficultyWindow/difficulty", "Friendly");
    pickOption(player, "BrawlCreateDifficultyWindow/tier", "Tier 1");
    EXPECT_EQ(player.text("BrawlCreateDifficultyWindow/energyTxt"), "10") << "the second of the other tier";
    player.press("BrawlCreateDifficultyWindow/private");
    player.press("BrawlCreateDifficultyWindow/createBtn");
    EXPECT_TRUE(player.reads("Get more?"));
    player.press("DialogWindow/noBtn");

    player.press("BrawlCreateDifficultyWindow/closeBtn");
    player.press("BrawlCreateWindow/summonBtn");
    EXPECT_EQ(player.text("BrawlCreateDifficultyWindow/difficulty"), "Loud");
    pickOption(player, "BrawlCreateDifficultyWindow/difficulty", "Friendly");
    player.press("BrawlCreateDifficultyWindow/createBtn");
    const CheckBox& box = player.get<CheckBox>("BrawlRoomWindow/private");
    EXPECT_NE(player.command("brawljoin Mira me"), "");

    player.refuse(BrawlCommand::RULES, ErrorCode::PLAYER_OFFLINE);
    player.press("BrawlRoomWindow/private");
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(box.checked()) << "only a push changes the tick";
}

TEST(BrawlPlay, TheSearchSortsItsRoomsAndIsRepeatedAfterAChangeOfFilters) {
    TownPlayer player;
    player.press("MenuInterfaceBrawlTile");
    const char* order[] = {"Friendly", "Loud", "Friendly"};
    for (int row = 0; row < 3; ++row)
        EXPECT_EQ(player.text(fmt::format("BrawlSearchRoomTile[{}]/difficultyTxt", row)), order[row]);
    EXPECT_EQ(player.text("BrawlSearchRoomTile[0]/tierTxt"), "Tier 2");
    ASSERT_TRUE(player.until([&] { return pressable(player, "BrawlWindow/refreshBtn"); }, 3.1));

    player.press("BrawlWindow/filterBtn");
    pickOption(player, "BrawlFilterWindow/brawl", YARD);
    pickOption(player, "BrawlFilterWindow/tier", "Tier 1");
    player.press("BrawlFilterWindow/closeBtn");
    EXPECT_FALSE(pressable(player, "BrawlWindow/refreshBtn"));
    player.press("BrawlSearchRoomTile/BrawlSearchPlayerTile[0]");
    EXPECT_EQ(player.count("BrawlSearchRoomTile"), 1);
    EXPECT_NE(player.text("CharacterProfileWindow").find("Anselm"), std::string::npos);
}

TEST(BrawlPlay, ALateSearchShowsWhatTheFiltersSayNow) {
    constexpr int BEACH_ID = 2;
    TownPlayer player;
    player.delay(BRAWL_DALC, 4000);
    player.press("MenuInterfaceBrawlTile");
    saveState().setBrawlFilter(me().id(), BEACH_ID);
    player.get<BrawlWindow>("BrawlWindow").doSearch();
    ASSERT_TRUE(player.until([&] { return player.count("BrawlSearchRoomTile") > 0; }));
    EXPECT_EQ(player.count("BrawlSearchRoomTile"), 1);
}

TEST(BrawlPlay, TheRoomSurvivesOddRecordsAndEndsBehindItsInvitations) {
    TownPlayer player;
    openBrawlRoom(player, BEACH);
    player.command("brawljoin Mira me");
    player.drag("BrawlRoomSlotTile[1]/frame", "BrawlRoomSlotTile[0]/frame");
    ASSERT_TRUE(seats(player, "Mira Maren - - -")) << "in a list that scrolls";

    const auto push = [&](const Message& record) {
        world::GameServer::tell(player.character(), BRAWL_DALC, BrawlCommand::CHANGE, record);
        player.step(0.1);
    };
    const Message empty = worldRoom(player)->record().put(BRAWL_PLAYERS, Messages(2));
    push(Message(empty).put(BRAWL_INDEX, 99));
    push(Message(empty).put(BRAWL_ID, 99));
    EXPECT_EQ(player.count("BrawlRoomSlotTile"), 5);
    push(empty);
    EXPECT_EQ(player.count("BrawlRoomSlotTile"), 2);

    player.press("BrawlRoomSlotTile[1]/frame");
    player.press("BrawlRoomInviteWindow/guildBtn");
    player.push(BrawlCommand::REMOVED);
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.until([] { return DialogManager::dialogCount() == 1; }));
    EXPECT_TRUE(player.sees("BrawlWindow"));
}

}  // namespace
