// The banner, the pushes that feed it, and what its buttons lead to.
#include <fmt/format.h>

#include "extensions/ServerExtension.h"
#include "hub/BattleScene.h"
#include "model/character/CharacterGuildData.h"
#include "model/chat/ChatPlayerData.h"
#include "model/chat/Conversation.h"
#include "model/currency/CurrencyRef.h"
#include "model/guild/Guild.h"
#include "model/language/ErrorMessage.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Publisher.h"
#include "model/utility/SaveState.h"
#include "runtime/text/Markup.h"
#include "server/BrawlConstants.h"
#include "server/CharacterConstants.h"
#include "server/ChatConstants.h"
#include "server/ErrorCode.h"
#include "server/FriendConstants.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "server/InstanceConstants.h"
#include "server/PvPConstants.h"
#include "server/UserConstants.h"
#include "tests/play/Town.h"
#include "tests/play/WorldClient.h"
#include "ui/battle/Battle.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/notification/GameNotification.h"
#include "ui/platform/PlatformOpeners.h"
#include "ui/profile/CharacterSelectTile.h"

using namespace ServerConstants;
using namespace town;

namespace {

constexpr int MIRA = 1, ODO = 2, TANSY = 3, JUNIPER = 5, YSOLT = 7;

void notice(Player& player, int type, const std::string& data = {}, int sender = YSOLT,
            const std::string& name = "Ysolt") {
    player.push(GameCommand::NOTIFICATION, Message()
                                               .put(CHARACTER_ID, sender)
                                               .put(CHARACTER_NAME, name)
                                               .put(NOTIFICATION_TYPE, type)
                                               .put(NOTIFICATION_DATA, data));
}

std::string banner(Player& player) {
    return player.sees("GameNotification/message") ? player.text("GameNotification/message") : "";
}

TEST(NotificationPlay, NoticesShowOutsideTextAsWrittenAndBrokenOnesAreDropped) {
    TownPlayer player;
    const struct {
        int type;
        const char *data, *shown;
    } CASES[] = {{4, "1,3", "<b>^Y^ found: gold!"},
                 {6, "1200", "<b>^Y^ has beaten you: -1,200 points."},
                 {11, "{G}", "You are now a member of {G}."},
                 {13, "", "Done: <b>^Y^"},
                 {99, "", "<b>^Y^"},
                 {-1, "", "<b>^Y^"},
                 {4, "999,1", ""},
                 {4, "", ""},
                 {8, "{broken", ""},
                 {8, "[1]", ""},
                 {17, "1,3", ""},
                 {19, "", ""}};
    for (const auto& [type, data, shown] : CASES) {
        notice(player, type, data, YSOLT, "<b>^Y^");
        EXPECT_EQ(banner(player), shown) << type << " " << data;
        notifications().removeNotificationType(type);
    }
}

TEST(NotificationPlay, ASenderWhoIsFriendAndGuildmateMustPassBothSettings) {
    TownPlayer player;
    const struct {
        int sender;
        bool friends, guild, others, shown;
    } CASES[] = {{MIRA, true, true, false, true},   {MIRA, true, false, true, false},
                 {MIRA, false, true, true, false},  {TANSY, false, true, false, true},
                 {YSOLT, false, false, true, true}, {YSOLT, true, true, false, false}};
    for (const auto& each : CASES) {
        saveState().setNotificationsFriend(each.friends);
        saveState().setNotificationsGuild(each.guild);
        saveState().setNotificationsOther(each.others);
        EXPECT_EQ((Notice{Notice::TYPE_ITEM_OBTAIN, each.sender}.allowed()), each.shown) << &each - CASES;
    }
}

TEST(NotificationPlay, BannersWaitAreWithdrawnAndReturnDuringTheFade) {
    TownPlayer player;
    player.command("challenge Ysolt me");
    for (int repeat = 0; repeat < 2; ++repeat)
        player.push(GameCommand::PLAYER_LOGIN, Message().put(CHARACTER_ID, ODO));
    player.step(10);
    EXPECT_EQ(banner(player), "Ysolt challenges you to a duel!");
    player.push(PvPCommand::DUEL_SOURCE);
    EXPECT_EQ(banner(player), "Odo is online.");
    ASSERT_TRUE(player.until([] { return notifications().type() < 0; }, 4)) << "and only once";

    ASSERT_TRUE(player.sees("GameNotification"));
    player.command("guildlevel me");
    player.step(1);
    EXPECT_EQ(banner(player), "Your guild has reached level 5!");
    EXPECT_EQ(notifications().alpha(), 1);
    EXPECT_TRUE(player.gone("GameNotification"));
}

TEST(NotificationPlay, ARefusedAnswerKeepsItsBannerAndEndsNoLaterOne) {
    TownPlayer player;
    player.command("befriend Ysolt me");
    player.command("challenge Corin me");
    player.refuse(FriendCommand::ACCEPT_REQUEST, ErrorCode::REQUEST_DOESNT_EXIST);
    player.press("GameNotification/leftBtn");
    player.press("DialogWindow/closeBtn");
    EXPECT_EQ(notifications().type(), Notice::TYPE_FRIEND_REQUEST);
    const Point ignore = player.centreOf("GameNotification/rightBtn");
    player.push(GameCommand::PLAYER_LOGIN, Message().put(CHARACTER_ID, ODO));
    player.press(ignore);
    EXPECT_EQ(notifications().type(), Notice::TYPE_PVP_DUEL_SOURCE) << "answered while another notice came";
    me().requests.remove(YSOLT);
    EXPECT_EQ(notifications().type(), Notice::TYPE_PVP_DUEL_SOURCE);

    player.press("GameNotification/rightBtn");
    EXPECT_EQ(DialogManager::getDialogLayer(&player.get("CharacterProfileWindow")), GameContainer::LAYER_NOTIFICATION);
    player.press("CharacterProfileWindow/friendAddBtn");
    player.press("DialogWindow/closeBtn");
    EXPECT_TRUE(player.see("CharacterProfileWindow/friendRemoveBtn"));
}

TEST(NotificationPlay, ABannerGoesOnceItsMatterIsSettledElsewhere) {
    TownPlayer player;
    player.command("befriend Ysolt me");
    player.command("befriend Corin me");
    player.command("challenge Pippa me");
    me().requests.setAll({});
    EXPECT_EQ(notifications().type(), Notice::TYPE_PVP_DUEL_SOURCE) << "neither the first nor the one that waited";
}

TEST(NotificationPlay, AnInvitationThatIsDeclinedInTheListLeavesNoBanner) {
    TownPlayer player;
    player.command("expel Mira me");
    player.command("invite Ysolt me");
    player.command("invite Gaunt me");
    ASSERT_TRUE(player.until([] { return notifications().type() == Notice::TYPE_GUILD_INVITE; }));
    player.press("MenuInterfaceGuildTile");
    player.press("invitesBtn");
    player.press("GuildInviteTile[Old Moths]/declineBtn");
    EXPECT_EQ(notifications().type(), Notice::TYPE_GUILD_INVITE) << "Ysolt's still waits for an answer";
    player.delay(GUILD_DALC, 1000);
    player.press("GuildInviteTile[Dusk Watch]/declineBtn");
    DialogManager::clearDialogs(DialogManager::Clear::SCENE);
    EXPECT_TRUE(player.until([] { return notifications().type() == -1; })) << "also if the answer finds another scene";
}

TEST(NotificationPlay, BannersKeepOffTheControlsOfWindows) {
    TownPlayer player;
    player.command("challenge Ysolt me");
    player.press("MenuInterfaceCharacterTile");
    player.step(1);
    EXPECT_GT(player.centreOf("GameNotification/leftBtn").y, 440);
    player.push(GameCommand::PLAYER_LOGIN, Message().put(CHARACTER_ID, ODO));
    player.press("CharacterWindow/closeBtn");
    ASSERT_TRUE(player.until([] { return notifications().y() > 30 && notifications().y() < 100; }));
    player.press(player.get("GameNotification/middleBtn").localToGlobal({20, 20}));
    EXPECT_EQ(notifications().type(), Notice::TYPE_PVP_DUEL_SOURCE) << "it has only just come there";
    player.press("GameNotification/middleBtn");
    EXPECT_TRUE(player.gone("GameNotification")) << "Odo came while the window was open";

    player.command("battle me zone boars 2 3");
    ASSERT_TRUE(player.until([] { return currentBattle() && currentBattle()->awaitsPlayer(); }, 20));
    player.press("formationTile");
    player.command("befriend Ysolt me");
    player.get("GameNotification/leftBtn");
    player.step(1);
    player.press("BattleEntitySelectWindow/cancelBtn");
}

TEST(NotificationPlay, ABrawlOnAnotherInstanceIsJoinedAfterTheMove) {
    TownPlayer player;
    notice(player, Notice::TYPE_BRAWL_INVITE, "3,lampwick-2");
    notice(player, Notice::TYPE_BRAWL_INVITE, "4,lampwick-1");
    player.press("GameNotification/middleBtn");
    EXPECT_EQ(notifications().type(), -1) << "the second came while the first showed";

    notice(player, Notice::TYPE_BRAWL_INVITE, "3,lampwick-2");
    player.press("GameNotification/leftBtn");
    player.press("DialogWindow/noBtn");
    ASSERT_TRUE(player.gone("DialogWindow"));
    player.press("GameNotification/leftBtn");
    player.press("DialogWindow/yesBtn");
    player.refuse(BrawlCommand::JOIN, ErrorCode::PLAYER_OFFLINE);
    player.press("ServerSelectWindow/ServerSelectTile");
    EXPECT_TRUE(player.reads("This player is not online.", 30)) << "the answer to the join";
    EXPECT_EQ(ServerExtension::serverInstanceID(), "lampwick-2");
    EXPECT_EQ(Main::KEPT().brawlIndex, 0);
}

TEST(NotificationPlay, ALogoutEndsAFloodOfBannersAndDeafensThePushes) {
    TownPlayer player;
    for (int count = 0; count < 200; ++count)
        notifications().addToQueue({Notice::TYPE_PLAYER_LOGIN, ODO, "Odo"});
    player.step(5);
    EXPECT_EQ(player.count("GameNotification/message"), 1);
    world::Session& session = *player.character().session;
    player.drop(UserCommand::LOGIN_PLATFORM);
    Main::PROJECT()->doLogout();
    ASSERT_TRUE(player.until([] { return !loggedIn(); }));
    session.send(GAME_DALC, GameCommand::NOTIFICATION, Message().put(NOTIFICATION_DATA, "ui_yes"));
    session.send(GUILD_DALC, GuildCommand::CHANGE);
    player.step(4);
    EXPECT_FALSE(player.sees("GameNotification"));
    EXPECT_TRUE(me().hasGuild());
    session.send(GAME_DALC, GameCommand::GAME_UPDATE);
    EXPECT_TRUE(player.until([] { return !ServerExtension::connected(); }));
}

TEST(PushPlay, PushesChangeTheCharacter) {
    TownPlayer player({.prepare = [](world::Player& maren) { maren.put(CHARACTER_LEVEL, 2).put(CHARACTER_EXP, 0); }});
    const int gold = me().gold();
    const auto goldOf = [](int amount) { return world::Item(CurrencyRef::CURRENCY_GOLD, world::CURRENCY, amount); };
    player.push(CharacterCommand::ADJUST_ITEMS,
                Message()
                    .put(ITEM_ADDED, world::listOf({goldOf(50), world::Item(999, world::EQUIPMENT)}))
                    .put(ITEM_REMOVED, world::listOf({goldOf(20)})));
    EXPECT_EQ(me().gold(), gold + 30);
    EXPECT_EQ(notifications().type(), Notice::TYPE_ITEM_ADDED);

    player.command("set Mira {cha4: 25}");
    player.command("clock 1s");
    EXPECT_EQ(me().friends.get(MIRA)->characterData()->level, 25);
    EXPECT_EQ(me().guildData()->getMember(MIRA)->characterData()->level, 25);
    for (int leaver : {TANSY, me().id()})
        player.push(GuildCommand::PLAYER_REMOVED, Message().put(CHARACTER_ID, leaver));
    EXPECT_FALSE(me().guildData()->getMember(TANSY));
    EXPECT_TRUE(me().guildData()->getMember(me().id()));

    me().chatIgnores.add(make<ChatPlayerData>(YSOLT, "Ysolt"));
    for (const bool staff : {false, true})
        player.push(ChatCommand::PRIVATE_MESSAGE, Message()
                                                      .put(CHARACTER_ID, YSOLT)
                                                      .put(CHAT_MESSAGE, staff ? "From the staff" : "From a player")
                                                      .put(CHAT_SENDER, YSOLT)
                                                      .put(CHARACTER_MODERATOR, staff));
    ASSERT_EQ(mine<Conversations>().all.at(YSOLT)->messages().size(), 1u);
    EXPECT_EQ(mine<Conversations>().all.at(YSOLT)->messages()[0].message, "From the staff");

    player.command("challenge Ysolt me");
    player.step(1);
    EXPECT_EQ(player.command("challenge Corin me"), "") << "the locked arena has declined the first at once";
}

TEST(PushPlay, NewPerksAskForTheCountersAndARefusalIsShown) {
    TownPlayer player;
    player.refuse(CharacterCommand::UPDATE_TIMERS, ErrorCode::PLAYER_OFFLINE);
    player.push(GuildCommand::UPDATE_PERKS, Message().put(GUILD_PERKS, {2, 1}));
    EXPECT_EQ(player.text("DialogWindow/descTxt"), plainText(ErrorCode::getErrorMessage(ErrorCode::PLAYER_OFFLINE)));
}

TEST(PushPlay, AGuildPushWithoutItsListChangesNothing) {
    TownPlayer player;
    const Message rank = Message().put(CHARACTER_ID, me().id()).put(GUILD_RANK, 3);
    player.push(GuildCommand::UPDATE_RANK, Message(rank).put(GUILD_PERMISSIONS, {false, true}));
    player.push(GuildCommand::UPDATE_PERKS, Message().put(GUILD_PERKS, {2, 1}));
    player.push(GuildCommand::UPDATE_PERKS);
    player.push(GuildCommand::UPDATE_PERMISSIONS);
    player.push(GuildCommand::UPDATE_RANK, Message(rank).put(GUILD_RANK, 2));
    EXPECT_EQ(me().guildData()->perks(), (std::vector{2, 1}));
    EXPECT_TRUE(me().guildData()->hasPermission(Guild::PERMISSION_INVITE));
}

TEST(PushPlay, AWaitingDungeonIsOfferedOnItsOwnInstance) {
    TownPlayer player;
    player.command("reconnect me nowhere");
    EXPECT_TRUE(staysQuiet(player));
    player.command("reconnect me lampwick-2");
    player.press("DialogWindow/yesBtn");
    player.enterTown();
    EXPECT_EQ(ServerExtension::serverInstanceID(), "lampwick-2");
}

TEST(PushPlay, ARunThatALostConnectionInterruptedIsOfferedAtTheNextLogin) {
    TownPlayer player({.parameters = {{"userID", "veteran"}}});
    player.command("dungeon me gladechapel");
    ASSERT_TRUE(player.until([] { return !scenes()->instance(); }, 30));
    player.restart();
    player.press("ServerSelectWindow/ServerSelectTile");
    player.press("DialogWindow/yesBtn");
    player.press("ServerSelectWindow/ServerSelectTile");
    EXPECT_TRUE(player.see("Dungeon", 30));
}

TEST(PeoplePlay, AProfileFollowsTheRelationAndAnInvitationOpensTheHall) {
    TownPlayer player({.newcomer = true, .prepare = [](world::Player& wick) { wick.put(CHARACTER_LEVEL, 6); }});
    const world::Player& juniper = *player.world().game().find(JUNIPER);
    room().addPlayer(juniper.profile().put(INSTANCE_TILE_ID, room().focus()->tile()->id));
    room().getPlayer(JUNIPER)->setTile(
        room().getTileByPosition(room().focus()->tile()->xPos + 3, room().focus()->tile()->yPos));
    player.step(1);
    player.press(room().getPlayer(JUNIPER)->localToGlobal({0, -40}));
    player.press("CharacterProfileWindow/friendAcceptBtn");
    player.press("CharacterProfileWindow/friendRemoveBtn");
    player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.see("CharacterProfileWindow/friendAddBtn"));
    player.press("CharacterProfileWindow/ignoreBtn");
    EXPECT_TRUE(player.see("CharacterProfileWindow/unignoreBtn"));
    player.press("CharacterProfileWindow/closeBtn");

    player.command("invite Mira me");
    player.step(20);
    EXPECT_EQ(banner(player), "Mira invites you to the guild Lamplighters.");
    player.press("GameNotification/leftBtn");
    player.step(1);
    EXPECT_EQ(banner(player), "You are now a member of Lamplighters.") << player.text("GameContainer");
    use(InstanceObjectRef::OBJECT_TYPE_INSTANCE, "2");
    EXPECT_TRUE(arrives(player, InstanceRef::INSTANCE_TYPE_GUILD));
}

TEST(PeoplePlay, ADuelFollowsItsTargetToAnotherInstance) {
    TownPlayer player;
    const Ref<WorldClient> other = make<WorldClient>(player.world(), "lampwick-2");
    ASSERT_TRUE(other->enter());
    const int rill = other->ask(4, 1, R"({use3: "rill"})").get(CHARACTER_ID);
    player.world().game().find(rill)->put(CHARACTER_LEVEL, 5);
    showPlayer(rill);
    player.drop(CharacterCommand::GET_SERVER_INSTANCE);
    player.press("CharacterProfileWindow/duelBtn");
    player.press("DialogWindow/yesBtn");
    player.step(11);
    player.press("DialogWindow/closeBtn");

    player.command("clear");
    player.press("CharacterProfileWindow/duelBtn");
    player.press("DialogWindow/yesBtn");
    player.press("ServerSelectWindow/ServerSelectTile");
    ASSERT_TRUE(player.reads("You have challenged", 30));
    EXPECT_TRUE(player.sees("CharacterProfileWindow"));
    EXPECT_EQ(other->next(5, 13).get(CHARACTER_ID), me().id());
    player.press("GameNotification/middleBtn");
    player.step(1);
    EXPECT_FALSE(other->next(5, 13).has(CHARACTER_ID)) << "withdrawn";
    EXPECT_EQ(Main::KEPT().duelCharID, 0);
}

TEST(PeoplePlay, ARowSelectsByItsButtonAndOtherwiseOpensTheProfile) {
    TownPlayer player;
    std::vector<Ref<CharacterData>> people;
    for (int id : {MIRA, ODO, TANSY})
        people.push_back(me().getContact(id)->characterData());
    EXPECT_EQ(StatRanges(people).level.highest, 24);
    EXPECT_EQ(StatRanges(people).level.lowest, 12);
    int selected = 0;
    for (int index = 0; index < 3; ++index) {
        const Ref<CharacterSelectTile> row = make<CharacterSelectTile>(people[index], index != 1, "Invite");
        row->updateStats(StatRanges(people));
        row->loadAssets();
        row->setPosition(100, 120 + 60 * index);
        row->on(Event::SELECT, row.get(), [&] { ++selected; });
        Main::CONTAINER().addToLayer(row, GameContainer::LAYER_DIALOG);
    }
    player.press("CharacterSelectTile[Odo]/offlineSelectBtn");
    player.press("CharacterSelectTile[Tansy]/frame");
    EXPECT_EQ(player.text("CharacterProfileWindow/nameTxt"), "Tansy");
    EXPECT_EQ(selected, 1);
}

TEST(PeoplePlay, AnAccountOfAnotherCharacterAsksWhichToKeep) {
    TownPlayer player({.platform = AppInfo::PLATFORM_STEAM});
    ASSERT_TRUE(player.until([] { return !fernwickUser().userID.empty(); }));
    const FernwickUser user = fernwickUser();
    player.world().game().accounts().addPlatform(AppInfo::PLATFORM_FERNWICK, user.userID,
                                                 *player.world().game().find(YSOLT));
    doPlatformLink(user.userID, user.userName, user.userToken, AppInfo::PLATFORM_FERNWICK);
    player.press("CharacterPlatformLinkWindow/closeBtn");
    player.press("DialogWindow/noBtn");
    player.press("CharacterPlatformLinkTile[Ysolt]/selectBtn");
    player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.until([] { return loggedIn() && me().name() == "Ysolt"; }));
}

}  // namespace
