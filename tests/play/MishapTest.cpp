// When the server or the content host lets the player down, he is neither left waiting nor thrown out for nothing.

#include <fmt/format.h>
#include <gtest/gtest.h>

#include "DungeonPlay.h"
#include "Steps.h"
#include "dalcs/GameDALC.h"
#include "extensions/ServerExtension.h"
#include "hub/CheckChain.h"
#include "hub/Features.h"
#include "hub/Project.h"
#include "hub/Scenes.h"
#include "localworld/game/GameServer.h"
#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/character/Me.h"
#include "model/fusion/FusionBook.h"
#include "model/instance/InstanceBook.h"
#include "model/utility/SaveState.h"
#include "server/BrawlConstants.h"
#include "server/ErrorCode.h"
#include "server/FriendConstants.h"
#include "server/GameConstants.h"
#include "server/PvPConstants.h"
#include "server/RunConstants.h"
#include "tools/player/Player.h"
#include "tools/player/Quiet.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/event/EventOpeners.h"
#include "ui/friend/FriendRecommendWindow.h"
#include "ui/fusion/FusionResultWindow.h"
#include "ui/instance/EnterInstance.h"
#include "ui/instance/Instance.h"
#include "ui/zone/ZoneOpeners.h"
#include "ui/zone/ZoneWindow.h"

namespace {

TEST(Mishap, APushDoesNotEndTheWaitForAnAnswer) {
    TownPlayer player;
    player.drop(GameCommand::ENTER_INSTANCE);
    doEnterInstance(InstanceBook::getFirstInstanceByType(InstanceRef::INSTANCE_TYPE_FISHING));
    waitLong(player, 20);
    player.command("push 8 99 {}");
    EXPECT_TRUE(ServerExtension::connected());
    waitLong(player, 11);
    EXPECT_FALSE(ServerExtension::connected());
    Loading late;
    late.start();
    player.press("DialogWindow/closeBtn");
}

TEST(Mishap, ALoginThatNoSceneFollowsEndsUnlessThePlayerIsBeingAsked) {
    OwnWorld own;
    Player player(own.ownWorld, {.parameters = {{"userID", "veteran"}}});
    player.drop(GameCommand::ENTER_INSTANCE);
    world::GameServer& server = own.ownWorld.game();
    server.beforeLogin = [&server](world::Player& veteran) { quietInWorld(server, veteran); };
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(player.until(loggedIn));
    inform("", "Still there?");
    waitLong(player, 31);
    EXPECT_TRUE(ServerExtension::connected());
    player.press("DialogWindow/closeBtn");
    waitLong(player, 32);
    EXPECT_FALSE(ServerExtension::connected());
}

TEST(Mishap, AnAnswerThatComesInTheNextSceneIsAppliedButNotShown) {
    TownPlayer player;
    std::string done;
    const auto note = [&](const char* half) { return [&done, half](const Message&) { done += half; }; };
    const auto late = make<Request>(0, Message(), 0), prompt = make<Request>(0, Message(), 0);
    ask(me(), late, {.apply = note("applied "), .show = note("shown")});
    player.command("battle me zone boars 2 3");
    ASSERT_TRUE(player.see("Battle") && player.gone("TransitionScreen"));
    late->answer(Message());
    EXPECT_EQ(std::exchange(done, ""), "applied ");
    ask(me(), prompt, {.apply = note("applied "), .show = note("shown")});
    prompt->answer(Message());
    EXPECT_EQ(done, "applied shown");
}

TEST(Mishap, ALostAnswerHoldsNothingBackAfterABattle) {
    TownPlayer player;
    player.command("set me {pvp1: 1}");
    me().setPvpEventLootID(1);
    const auto lost = make<Request>(0, Message(), 0);
    ask(*scenes()->instance(), holdCheckChain(lost), {});
    player.command("battle me duel frogs 5");
    ASSERT_TRUE(player.see("Battle"));
    scenes()->leave(*scenes()->current());
    ASSERT_TRUE(player.until([] { return scenes()->shownRoom(); }));
    EXPECT_FALSE(scenes()->instance()->disabled());
    waitLong(player, 31);
    EXPECT_TRUE(player.see("ItemListWindow")) << "event loot";

    me().setPvpEventLootID(1);
    player.drop(PvPCommand::EVENT_LOOT_ITEMS);
    closeWindow(player, "ItemListWindow");
    waitLong(player, 31);
    EXPECT_FALSE(ServerExtension::connected()) << "nothing has taken the loading window away";
}

TEST(Mishap, AnEmptyScreenEndsByItself) {
    TownPlayer player;
    scenes()->leave(*scenes()->current());
    ASSERT_TRUE(player.until([] { return !scenes()->current(); }));
    player.push(GameCommand::ENTER_DUNGEON, Message().put(ServerConstants::ERROR_CODE, ErrorCode::ROOM_NOT_AVAILABLE));
    player.press("DialogWindow/closeBtn");
    player.push(GameCommand::ENTER_DUNGEON, Message().put(ServerConstants::ERROR_CODE, ErrorCode::NONE));
    EXPECT_TRUE(player.see("LoadingWindow")) << "each window that is opened would put the end off";
    waitLong(player, 35);
    EXPECT_FALSE(ServerExtension::connected());
    EXPECT_TRUE(player.see("DialogWindow/closeBtn"));
}

TEST(Mishap, TheLoginFormOutlastsItsErrors) {
    OwnWorld own;
    Player player(own.ownWorld);
    player.press("ServerSelectWindow/ServerSelectTile");
    player.type("CharacterLoginEmailWindow/emailTxt", "wick@lampwick.org");
    player.key(SDLK_RETURN);
    ASSERT_TRUE(player.see("DialogWindow"));
    player.step(1);
    player.key(SDLK_ESCAPE);
    EXPECT_TRUE(player.gone("DialogWindow"));

    Main::PROJECT()->enterByEmail(Message(), "wick@lampwick.org", "Moth");
    EXPECT_FALSE(loggedIn()) << "a record without a character";
    EXPECT_TRUE(player.see("DialogWindow"));
    EXPECT_TRUE(player.sees("CharacterLoginEmailWindow"));
}

TEST(Mishap, ADisconnectEndsTheSceneThatWaitsBehindItsTransition) {
    TownPlayer player;
    const Ref<Instance> room =
        Instance::fromMessage(Message().put(ServerConstants::INSTANCE_ID, scenes()->instance()->instanceRef->id));
    ASSERT_FALSE(room->objects().empty());
    scenes()->enter({Scenes::INSTANCE, room});
    ServerExtension::disconnect();
    EXPECT_TRUE(room->objects().empty());
}

TEST(Mishap, AWindowThatGotNoAnswerFillsWhenItIsOpenedAgain) {
    const struct {
        Place place;
        const char *window, *filled;
        void (*show)(GameScreen* parent);
    } CASES[] = {{{RIFT_DALC, RunCommand::EVENT_STATS}, "RiftEventWindow", "difficulty", showRiftWindow},
                 {BrawlCommand::SEARCH, "BrawlWindow", "BrawlSearchRoomTile", showBrawlWindow}};
    TownPlayer player;
    for (const auto& [place, window, filled, show] : CASES) {
        player.drop(place);
        show(nullptr);
        player.step(1);
        player.command("clear");
        player.press(window + std::string("/closeBtn"));
        ASSERT_TRUE(player.gone(window));
        show(nullptr);
        EXPECT_TRUE(player.until([&] { return !player.text(window + std::string("/") + filled).empty(); })) << window;
        player.press(window + std::string("/closeBtn"));
        ASSERT_TRUE(player.gone(window));
    }
}

TEST(Mishap, AListThatGotNoAnswerCanBeAskedForAgain) {
    TownPlayer player;
    player.drop(FriendCommand::FRIEND_RECOMMEND);
    DialogManager::showDialog(make<FriendRecommendWindow>());
    waitLong(player, 32);
    player.press("DialogWindow/closeBtn");
    player.command("clear");
    player.press("FriendRecommendWindow/refreshBtn");
    EXPECT_TRUE(player.see("FriendRecommendWindow/CharacterSelectTile"));
}

// Answers questions with yes, and goes back from everything else.
bool leaveWindows(Player& player) {
    for (int tries = 0; tries < 20 && DialogManager::hasPopup(); ++tries) {
        player.step(1);
        if (player.sees("DialogWindow/yesBtn"))
            player.press("DialogWindow/yesBtn");
        else if (GameScreen* top = DialogManager::getLastDialog())
            top->doBack();
    }
    return !DialogManager::hasPopup();
}

void openWhileFaulty(Player& player, Feature feature, const char* fault) {
    for (int family = 0; family < FAMILY_COUNT; ++family)
        player.command(fmt::format("{} {} 5", fault, family));
    enterFeature(feature);
}

TEST(Mishap, NoFeatureKeepsAPlayerWhomTheServerRefuses) {
    TownPlayer player;
    for (int feature = 0; feature <= int(Feature::NEWS); ++feature) {
        openWhileFaulty(player, Feature(feature), "refuse");
        player.step(2);
        EXPECT_TRUE(leaveWindows(player)) << "feature " << feature;
        player.command("clear");
    }
}

TEST(Mishap, AFeatureThatGotNoAnswerWorksTheNextTime) {
    TownPlayer player;
    for (int feature = 0; feature <= int(Feature::NEWS); ++feature) {
        SCOPED_TRACE(fmt::format("feature {}", feature));
        openWhileFaulty(player, Feature(feature), "drop");
        waitLong(player, 32);
        player.command("clear");
        if (ServerExtension::connected()) {
            EXPECT_TRUE(leaveWindows(player));
        } else {
            player.press("DialogWindow/closeBtn");
            player.enterTown();
        }
        enterFeature(Feature(feature));
        player.step(2);
        EXPECT_FALSE(player.sees("loadingIcon"));
        EXPECT_TRUE(leaveWindows(player));
    }
}

TEST(Mishap, AnAbsentPlayerIsAskedAboveTheChatAndHasAMinute) {
    TownPlayer player;
    const auto fallIdle = [] { ServerExtension::DISPATCHER().dispatchEvent(ServerEvent(ServerEvent::IDLE)); };
    saveState().setChatTosVerified(true);
    player.press("MenuInterfaceChatTile");
    fallIdle();
    player.press("DialogWindow/closeBtn");
    player.step(61);
    EXPECT_TRUE(ServerExtension::connected());

    fallIdle();
    player.step(50);
    GameDALC::doPlayersOnline();
    player.step(9);
    EXPECT_TRUE(ServerExtension::connected());
    player.step(2);
    EXPECT_FALSE(ServerExtension::connected()) << "what the game sends by itself is no answer";
}

TEST(Mishap, AModeratorIsSparedTheIdleQuestion) {
    TownPlayer player;
    me().setModerator(true);
    ServerExtension::DISPATCHER().dispatchEvent(ServerEvent(ServerEvent::IDLE));
    EXPECT_FALSE(DialogManager::hasPopup());
}

TEST(Mishap, ArtThatFailedIsFetchedAgainAfterTheNextLogin) {
    const auto hasGround = [] { return scenes()->instance()->getAssets().front()->object() != nullptr; };
    OwnWorld own;
    Player player(own.ownWorld);
    AssetLoader::clearCache();
    player.command("refuse content/assets/instance/town.png 500");
    player.enterTown();
    ASSERT_FALSE(hasGround());
    player.command("clear");
    player.command("hangup");
    player.press("DialogWindow/closeBtn");
    player.enterTown();
    EXPECT_TRUE(hasGround());
}

TEST(Mishap, APlaceOnTheMapNeedsNoPicture) {
    TownPlayer player;
    AssetLoader::clearCache();
    player.command("refuse content/assets/zone/node 500");
    showZoneWindow();
    pressNode(player, 12);
    player.press("ZoneNodeDifficultyWindow/closeBtn");
    ASSERT_TRUE(player.gone("ZoneNodeDifficultyWindow"));
    EXPECT_FALSE(mapNode(player, 12).asset().object());
    player.press("ZoneWindow/closeBtn");
    ASSERT_TRUE(player.gone("ZoneWindow"));
    player.command("clear");
    showZoneWindow();
    EXPECT_TRUE(player.until([&] { return mapNode(player, 12).asset().object() != nullptr; }));
}

TEST(Mishap, ASilentContentHostKeepsNobodyOut) {
    TownPlayer player;
    const Ref<Instance> town = scenes()->instance();
    AssetLoader::clearCache();
    player.command("delay content/assets 600000");
    showZoneWindow();
    waitLong(player, 40);
    EXPECT_FALSE(DialogManager::isLoading());
    FusionResultWindow::show(FusionBook::lookup(1), nullptr);
    waitLong(player, 40);
    EXPECT_TRUE(player.see("FusionCompleteWindow"));
    DialogManager::clearDialogs({});
    doEnterInstance(InstanceBook::getFirstInstanceByType(InstanceRef::INSTANCE_TYPE_FISHING));
    waitLong(player, 40);
    EXPECT_TRUE(ServerExtension::connected());
    EXPECT_TRUE(scenes()->instance() && scenes()->instance() != town);
}

TEST(Mishap, MusicThatFailedIsFetchedAgain) {
    OwnWorld own;
    Player player(own.ownWorld, {.platform = AppInfo::PLATFORM_STEAM});
    player.command("refuse content/assets/audio 500");
    player.enterTown();
    player.step(5);
    ASSERT_EQ(AudioManager::getMusicPosition(), 0);
    player.command("clear");
    doEnterInstance(InstanceBook::getFirstInstanceByType(InstanceRef::INSTANCE_TYPE_TOWN));
    EXPECT_TRUE(player.until([] { return AudioManager::getMusicPosition() > 0; }));
}

}  // namespace
