// The zone map, the windows of its nodes, and the team that goes along.

#include "DungeonPlay.h"
#include "Steps.h"
#include "localworld/game/GameServer.h"
#include "model/dungeon/DungeonEntity.h"
#include "model/familiar/FamiliarBook.h"
#include "model/language/LanguageLink.h"
#include "model/team/Teams.h"
#include "model/user/UserData.h"
#include "model/xml/XMLDocument.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "server/GameConstants.h"
#include "ui/dungeon/DungeonPlayer.h"
#include "ui/team/TeamWindow.h"
#include "ui/zone/ZoneOpeners.h"

namespace {

TeammateData familiar(int id) {
    return {id, TeammateData::TYPE_FAMILIAR};
}

// Writes the rules as an XML element, the form in which the game's data has them. An attribute
// that is not given is left to TeamRules.
TeamRules rulesOf(const std::string& attributes) {
    return TeamRules(XMLDocument("<rules " + attributes + "/>").root());
}

TEST(Zone, ATeamInGroupsClosesItsGapsAndReachesTheRunInItsOrder) {
    TownPlayer player;
    showZoneWindow();
    pressNode(player, 12);
    // A difficulty that is not open yet is listed, but its button takes no press.
    EXPECT_FALSE(player.get("ZoneNodeDifficultyTile[NEW MOON]/selectBtn").mouseEnabled());
    player.press("ZoneNodeDifficultyTile[MIDNIGHT]/selectBtn");
    player.press("TeamWindow/clearBtn");
    // Soot goes into the third slot, which leaves the second one empty. Dragging Maren onto Soot
    // turns the order round, and the gap must not show in the list of teammates.
    player.press("TeamWindow/TeamTile[2]/addBtn");
    player.press("TeamSelectWindow/TeamSelectTile[Soot]/selectBtn");
    ASSERT_TRUE(player.gone("TeamSelectWindow"));
    player.step(0.5);
    player.drag("TeamWindow/TeamTile[Maren]", "TeamWindow/TeamTile[Soot]");
    const Teammates order{familiar(4), TeammateData::own()};
    EXPECT_EQ(player.get<TeamWindow>("TeamWindow").getTileTeammates(), order);

    // Two doubts are raised one after the other, first the order and then the empty places. Each
    // "yes" settles only its own question, so accept is pressed again after the first.
    player.press("TeamWindow/acceptBtn");
    EXPECT_TRUE(player.reads(lang::UI_TEAM_REORDER_CONFIRM()));
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.gone("DialogWindow"));
    player.press("TeamWindow/acceptBtn");
    EXPECT_TRUE(player.reads(lang::UI_TEAM_NOT_FULL_CONFIRM()));
    player.press("DialogWindow/yesBtn");

    const Dungeon& run = awaitRun(player);
    ASSERT_EQ(run.party().entities().size(), 2);
    EXPECT_EQ(run.party().entities()[0]->id, 4);
    // The second Teams is built afresh from the values the world has saved, so it shows whether
    // the order was really stored.
    for (const Ref<Teams>& teams : {me().teams, make<Teams>(player.character().values)}) {
        const TeamData* team = teams->getTeam(TeamData::TYPE_PVE, run.zoneEntry->teamRules);
        EXPECT_TRUE(team && team->teammates == order) << "now and after the next login";
    }
}

TEST(Zone, ASavedTeamKeepsOnlyWhoMayStillComeAlong) {
    TownPlayer player({.prepare = [](world::Player& veteran) { veteran.take({{1, world::FAMILIAR, 3}}); }});
    const TeammateData own = TeammateData::own(), stranger(9999, TeammateData::TYPE_PLAYER),
                       friendOfHis(me().friends.all()[0]->charID, TeammateData::TYPE_PLAYER), owned = familiar(1);
    // A familiar saved three times stays twice, and the player once. With familiars forbidden,
    // those in familiarsAdded still come, though 999 drops out. A stranger goes while a friend
    // stays, unless friends are not allowed. With two slots the surplus is cut from the end.
    const struct {
        const char* rules;
        Teammates saved, allowed;
    } cases[] = {
        {"slots='9'", {owned, owned, owned, own, own}, {owned, owned, own}},
        {"slots='9' allowFamiliars='false' familiarsAdded='2,999'",
         {owned, familiar(2), familiar(2), familiar(2), familiar(999), own},
         {familiar(2), familiar(2), own}},
        {"slots='9'", {stranger, friendOfHis, own}, {friendOfHis, own}},
        {"slots='9' allowFriends='false' allowGuildmates='false'", {friendOfHis, own}, {own}},
        {"slots='2'", {own, owned, owned}, {own, owned}},
    };
    for (const auto& [rules, saved, allowed] : cases)
        EXPECT_EQ(getAllowedTeammates(saved, rulesOf(rules)), allowed) << rules;

    // The player is weaker than his best familiars, and still takes the last slot.
    const Teammates automatic = getAutoAssignedTeam(rulesOf("slots='3'"));
    ASSERT_EQ(automatic.size(), 3);
    EXPECT_EQ(automatic.back(), own);
    EXPECT_GT(automatic.front().stats().total(), own.stats().total());

    // Balancing brings a friend's total up or down to the player's own; the margin of 2 leaves
    // room for rounding.
    EXPECT_NEAR(friendOfHis.stats(rulesOf("statBalance='true'")).total(), own.stats().total(), 2);
    // The factor applies to the named rarity only: familiar 1 is doubled, while familiar 4 keeps
    // its stats.
    const TeamRules favoured = rulesOf("familiarMult='2' familiarRarities='common'");
    EXPECT_EQ(owned.stats(favoured).power, 2 * owned.stats().power);
    EXPECT_EQ(familiar(4).stats(favoured), familiar(4).stats());
}

TEST(Zone, ARefusedEntryLeavesTheWindowsAndTheShownZoneIsKept) {
    TownPlayer player;
    showZoneWindow();
    pickOption(player, "ZoneWindow/zonesBtn", "Glimmerfen");
    // The chosen zone is stored in the world at once, without entering a node.
    EXPECT_EQ(player.character().get(ServerConstants::CHARACTER_ZONE_ID), 2);
    EXPECT_TRUE(mapNode(player, 4).disabled());

    pressNode(player, 3);
    player.press("ZoneNodeWindow/enterBtn");
    // Refused only now, when the team window is already open. Declining the dialog must end the
    // loading and leave both windows below it, which the next lines close by hand.
    player.refuse(GameCommand::ENTER_ZONE_NODE, ErrorCode::NOT_ENOUGH_ENERGY);
    player.press("TeamWindow/acceptBtn");
    player.press("DialogWindow/noBtn");
    ASSERT_TRUE(player.gone("DialogWindow"));
    EXPECT_FALSE(DialogManager::isLoading());

    player.press("TeamWindow/closeBtn");
    player.press("ZoneNodeWindow/closeBtn");
    ASSERT_TRUE(player.gone("ZoneNodeWindow"));
    player.press("ZoneWindow/arrowLeftBtn");
    // The same number names another node here, as the map has moved to the neighbouring zone. This
    // one opens in ZoneNodeSingleWindow.
    pressNode(player, 3);
    EXPECT_TRUE(player.see("ZoneNodeSingleWindow/GameModifierTile"));
}

}  // namespace
