// Guilds, from leaving and founding one to its ranks, its shop and its hall.
#include "Steps.h"
#include "localworld/game/GuildGrowth.h"
#include "model/character/Character.h"
#include "model/character/CharacterGuildData.h"
#include "model/guild/GuildHallData.h"
#include "model/language/LanguageLink.h"
#include "server/ErrorCode.h"
#include "server/GameConstants.h"
#include "server/GuildConstants.h"
#include "tests/play/Town.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/instance/RoomMode.h"
#include "ui/item/ItemIcon.h"

using namespace ServerConstants;
using namespace town;

namespace {

struct GuildPlay : testing::Test {
    GuildPlay() { showGuildWindow(); }

    void pressAndConfirm(const std::string& path) {
        player.press(path);
        player.press("DialogWindow/yesBtn");
        ASSERT_TRUE(player.gone("DialogWindow/yesBtn"));
    }
    void leave() {
        player.press("optionsBtn");
        pressAndConfirm("leaveBtn");
        ASSERT_TRUE(player.gone("GuildWindow"));
    }
    bool usable(const std::string& path) { return player.get(path).mouseEnabled(); }
    world::Guild& guild() { return *player.character().guild; }

    TownPlayer player;
};

TEST_F(GuildPlay, AGuildIsFoundedFilledRuledAndDisbanded) {
    leave();
    player.press("GuildlessWindow/createBtn");
    player.type("guildNameTxt", "  灯火  ^守望^ ");
    player.press("GuildCreateWindow/createBtn");
    EXPECT_TRUE(player.reads(lang::ERROR_BLANK_INITIALS()));
    closeWindow(player, "DialogWindow");
    player.type("GuildCreateWindow/initialsTxt", "N W");
    const int wealth = me().gold() + me().credits();
    pressAndConfirm("GuildCreateWindow/createBtn");
    closeWindow(player, "DialogWindow");
    EXPECT_EQ(player.text("GuildWindow/nameTxt"), "灯火 ^守望^");
    EXPECT_LT(me().gold() + me().credits(), wealth);
    EXPECT_FALSE(player.sees("GuildlessWindow"));

    player.press("optionsBtn");
    EXPECT_FALSE(usable("leaveBtn"));
    player.press("applicationsBtn");
    player.press("RequestTile[Nell]/acceptBtn");
    EXPECT_TRUE(player.until([&] { return !usable("RequestTile[Nell]/declineBtn"); }));
    closeWindow(player, "GuildApplicantsWindow");
    player.press("permissionsBtn");
    player.press("kickBox");
    closeWindow(player, "GuildPermissionsWindow");
    EXPECT_FALSE(guild().rankPermissions[world::Guild::OFFICER][world::Guild::KICK]);
    EXPECT_TRUE(guild().rankPermissions[world::Guild::OFFICER][world::Guild::PERKS]);
    closeWindow(player, "GuildOptionsWindow");

    player.press("membersBtn");
    player.press("GuildMemberTile[Nell]");
    EXPECT_FALSE(usable("demoteBtn"));
    pressAndConfirm("promoteBtn");
    EXPECT_EQ(player.text("GuildMemberWindow/rankTxt"), "Member");
    pressAndConfirm("kickBtn");
    ASSERT_TRUE(player.gone("GuildMemberWindow"));
    player.press("contributionBtn");
    closeWindow(player, "CharacterInfoListWindow");

    player.press("mainBtn");
    player.press("optionsBtn");
    pressAndConfirm("disbandBtn");
    EXPECT_TRUE(player.see("GuildlessWindow"));
}

TEST_F(GuildPlay, AnInvitedRecruitBuysAHallItemAndPlacesItOncePermitted) {
    leave();
    player.command("invite Mira me");
    player.command("invite Ysolt me");
    player.press("invitesBtn");
    player.press("GuildInviteTile[Lamplighters]/declineBtn");
    ASSERT_TRUE(player.until([&] { return player.count("GuildInviteTile") == 1; }));
    player.press("GuildInviteTile/acceptBtn");
    player.press("GuildWindow/shopBtn");
    pressAndConfirm("GuildShopTile[Library]");
    closeWindow(player, "DialogWindow");
    EXPECT_EQ(player.text("honorTxt"), "2,000") << "the guild's level is too low for that";
    pressAndConfirm("GuildShopTile[Feast]");
    EXPECT_EQ(player.text("honorTxt"), "1,700");
    EXPECT_EQ(me().getItemTypeQty(ItemRef::ITEM_TYPE_GUILD), 0);

    player.press("mainBtn");
    player.press("inventoryBtn");
    player.press("itemsBtn");
    player.press("GuildInventoryItemsPanel/ItemIcon");
    EXPECT_EQ(guild().values.get(GUILD_HALL_LEFT_ROOM), 0);
    player.hover(Point{400, 20});
    player.command("promote Ysolt me");
    player.command("promote Ysolt me");
    player.press("GuildInventoryItemsPanel/ItemIcon");
    player.step(0.5);
    EXPECT_EQ(player.get<ItemIcon>("GuildInventoryItemsPanel/ItemIcon").getComparison(), "E");
    closeWindow(player, "GuildInventoryWindow");
    player.press("hallBtn");
    ASSERT_TRUE(arrives(player, InstanceRef::INSTANCE_TYPE_GUILD));
    EXPECT_EQ(room().data()->getItems().size(), 1u);

    setRoomMode(RoomMode::HALL_EDIT);
    player.press("inventoryBtn");
    player.press("itemsBtn");
    player.press("GuildInventoryItemsPanel/ItemIcon");
    player.step(0.5);
    EXPECT_EQ(room().data()->getItems().size(), 0u) << "taken back before his own eyes";
}

TEST_F(GuildPlay, AnEditOfTheMessageSurvivesMemberChangesAndEndsWithThePermission) {
    ASSERT_TRUE(player.reads("Who is fishing"));
    EXPECT_FALSE(player.sees("saveBtn"));
    player.type("GuildMessageBox/contentTxt", "<b>周六</b>");
    player.push(GameCommand::PLAYER_LOGOUT, Message().put(CHARACTER_ID, 1));
    player.press("saveBtn");
    ASSERT_TRUE(player.gone("saveBtn"));
    player.push(GameCommand::PLAYER_LOGIN, Message().put(CHARACTER_ID, 1));
    EXPECT_EQ(player.text("GuildMessageBox/contentTxt"), "<b>周六</b>");
    EXPECT_EQ(guild().values.get(GUILD_MESSAGE), "<b>周六</b>");
    player.push(GuildCommand::UPDATE_PERMISSIONS, Message().put(GUILD_PERMISSIONS, {true}));
    EXPECT_EQ(player.get<TextField>("GuildMessageBox/contentTxt").type(), TextField::DYNAMIC);
    player.press("eventsBtn");
    EXPECT_NE(player.text("GuildEventsPanel/timeTxt"), "-");
}

TEST_F(GuildPlay, PerksCostPointsAndExperienceRaisesTheLevel) {
    const int limit = me().getGuildMemberLimit();
    player.press("perksBtn");
    EXPECT_EQ(player.text("pointsTxt"), "800");
    pressAndConfirm("GuildPerkTile[0]/upgradeBtn");
    EXPECT_EQ(player.text("pointsTxt"), "300");
    EXPECT_FALSE(usable("GuildPerkTile[1]/upgradeBtn"));
    EXPECT_EQ(player.text("membersTxt"), "7/" + std::to_string(limit + 2));

    player.character().give({{world::EXPERIENCE, world::CURRENCY, 2000}});
    player.press("GuildPerksWindow/closeBtn");
    player.press("shopBtn");
    EXPECT_TRUE(player.reads("2,401"));
    EXPECT_EQ(guild().values.get(GUILD_LEVEL), 5);
}

TEST_F(GuildPlay, WhatAnotherOfficerDoesFirstIsNotDoneTwice) {
    player.press("perksBtn");
    player.press("GuildPerkTile[0]/upgradeBtn");
    std::vector<int> perks = me().guildData()->perks();
    std::ranges::for_each(perks, [](int& rank) { ++rank; });
    me().guildData()->setPerks(perks);
    player.press("DialogWindow/yesBtn");
    player.step(1);
    EXPECT_EQ(guild().values.get(GUILD_POINTS), 800);
    closeWindow(player, "GuildPerksWindow");

    player.press("membersBtn");
    player.press("GuildMemberTile[Hob]");
    player.press("promoteBtn");
    player.command("promote Mira Hob");
    player.press("DialogWindow/yesBtn");
    player.step(1);
    EXPECT_EQ(player.text("GuildMemberWindow/rankTxt"), "Member");
}

TEST_F(GuildPlay, OnlyALeaderWhoHasLongBeenAwayIsOverthrown) {
    player.press("membersBtn");
    player.get("GuildMemberTile[Mira]");
    EXPECT_FALSE(player.sees("mutinyBtn"));
    player.press("mainBtn");
    leave();
    player.press("findBtn");
    player.press("searchTxt");
    player.type("MOTH");
    player.press("searchBtn");
    ASSERT_TRUE(player.until([&] { return player.count("GuildApplicationTile") == 1; }));
    player.press("applyBtn");
    EXPECT_FALSE(usable("applyBtn"));
    ASSERT_TRUE(player.see("GuildWindow"));
    EXPECT_FALSE(player.sees("DialogWindow")) << "the search confirms no application";
    player.press("GuildWindow/membersBtn");
    pressAndConfirm("mutinyBtn");
    EXPECT_EQ(me().guildData()->rank(), Guild::RANK_LEADER);

    // Promoting an officer hands the guild over.
    player.press("GuildMemberTile[Gaunt]");
    pressAndConfirm("promoteBtn");
    EXPECT_EQ(me().guildData()->rank(), Guild::RANK_OFFICER);
    EXPECT_FALSE(usable("demoteBtn"));
}

TEST_F(GuildPlay, NamesAreCheckedBeforeTheyAreSentAndARefusalCostsNothing) {
    leave();
    player.press("GuildlessWindow/createBtn");
    const std::tuple<const char*, const char*, std::string> cases[] = {
        {"   ", "", lang::ERROR_BLANK_NAME()},
        {"白痴公会", "crap", lang::ERROR_INVALID_NAME()},
        {"Brass Band", "CRAP", lang::ERROR_INVALID_INITIALS()}};
    for (const auto& [name, initials, error] : cases) {
        player.type("guildNameTxt", name);
        player.type("GuildCreateWindow/initialsTxt", initials);
        player.key(SDLK_RETURN);
        EXPECT_EQ(player.text("DialogWindow/descTxt"), plainText(error)) << name;
        closeWindow(player, "DialogWindow");
    }
    const int gold = me().gold();
    player.type("GuildCreateWindow/initialsTxt", "lamp");
    pressAndConfirm("GuildCreateWindow/createBtn");
    closeWindow(player, "DialogWindow");
    EXPECT_FALSE(me().hasGuild());
    EXPECT_EQ(me().gold(), gold);
    EXPECT_EQ(player.text("guildNameTxt"), "Brass Band");
}

TEST_F(GuildPlay, AllApplicantsAndAllInvitationsAreDeclinedAtOnce) {
    const auto declineAll = [this](const std::string& button, const std::string& window, const std::string& none) {
        player.press(button);
        pressAndConfirm(window + "/declineAllBtn");
        ASSERT_TRUE(player.gone(window));
        player.press(button);
        player.press(window + "/declineAllBtn");
        EXPECT_EQ(player.text("DialogWindow/descTxt"), plainText(none));
        closeWindow(player, "DialogWindow");
        closeWindow(player, window);
    };
    player.press("optionsBtn");
    declineAll("applicationsBtn", "GuildApplicantsWindow", lang::ERROR_BLANK_GUILD_APPLICATIONS());
    closeWindow(player, "GuildOptionsWindow");
    leave();
    player.character().invitations = {1, 2};
    declineAll("invitesBtn", "GuildInvitesWindow", lang::ERROR_BLANK_GUILD_INVITES());
}

TEST_F(GuildPlay, ALostPermissionClosesWhatItAllowedAndSavesNothing) {
    player.press("optionsBtn");
    player.press("applicationsBtn");
    player.get("RequestTile[Quill]");
    player.push(GuildCommand::UPDATE_PERMISSIONS,
                Message().put(GUILD_PERMISSIONS, {false, false, false, false, false, true}));
    ASSERT_TRUE(player.gone("GuildApplicantsWindow"));
    EXPECT_FALSE(usable("applicationsBtn"));

    player.press("permissionsBtn");
    EXPECT_TRUE(player.until([&] { return !usable("kickBox"); })) << "the own rank";
    pickOption(player, "rankDropdown", "Recruit");
    player.press("kickBox");
    player.push(GuildCommand::UPDATE_RANK,
                Message().put(CHARACTER_ID, me().id()).put(GUILD_RANK, 2).put(GUILD_PERMISSIONS, {false}));
    ASSERT_TRUE(player.gone("GuildPermissionsWindow"));
    EXPECT_FALSE(guild().rankPermissions[world::Guild::RECRUIT][world::Guild::KICK]);
    EXPECT_FALSE(usable("permissionsBtn"));
}

TEST_F(GuildPlay, WithoutItsDetailsTheGuildOffersNothingToPress) {
    closeWindow(player, "GuildWindow");
    player.refuse(GuildCommand::LOAD_DATA, ErrorCode::NOT_IN_A_GUILD);
    showGuildWindow();
    closeWindow(player, "DialogWindow");
    EXPECT_FALSE(usable("perksBtn"));
    EXPECT_FALSE(player.sees("GuildMessageBox/loadingIcon"));
}

TEST_F(GuildPlay, BeingExpelledClosesEveryGuildWindowButNoConversation) {
    player.press("optionsBtn");
    player.press("permissionsBtn");
    player.step(1);
    player.command("whisper Mira me Sorry");
    player.command("expel Mira me");
    player.step(1);
    EXPECT_EQ(DialogManager::dialogCount(), 2);
    EXPECT_TRUE(player.sees("GuildlessWindow"));
    EXPECT_TRUE(player.sees("ConversationWindow"));
    EXPECT_FALSE(player.sees("GuildOptionsWindow")) << "the editor's hidden parent stays away";
}

}  // namespace
