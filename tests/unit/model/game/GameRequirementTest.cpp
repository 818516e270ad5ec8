/*
 * Checks which missing requirement a player is told about, and which requirement row guards a
 * feature. Each call of lack builds a fresh requirement from attributes and asks it for its text,
 * which is empty once nothing is missing. The answer depends on the current player, so the tests
 * change that player between calls and watch the message move on to the next unmet condition.
 */
#include "model/game/GameRequirement.h"

#include "../BookTest.h"
#include "model/variable/VariableBook.h"
#include "model/xml/XMLBook.h"
#include "model/zone/ZoneBook.h"
#include "runtime/storage/Compression.h"
#include "server/UserConstants.h"

namespace {

struct GameRequirementTest : BookTest {
    GameRequirementTest() {
        // The zone's nodes come from a packed XML file that is looked up by name, so XMLBook must
        // be filled before ZoneBook is read. Afterwards it can be cleared, as the zones no longer
        // need it.
        Messages zones(1);
        zones[0].put(ServerConstants::XML_NAME, "Moor.xml");
        zones[0].put(
            ServerConstants::XML_DATA,
            Bytes{compressString("<data><zone name='Moor'><nodes><node id='4' name='Ford'/></nodes></zone></data>")});
        XMLBook::fromMessage(Message().put(ServerConstants::XMLS, zones));
        read<ZoneBook>("<zones><zone id='1' xml='Moor.xml'/></zones>");
        XMLBook::clear();
        texts(
            "<s l='error_requirement_level' t='Level #value1#'/><s l='error_requirement_item_type' t='#value1# "
            "#value2#'/>"
            "<s l='error_requirement_complete' t='Complete #value1#'/><s l='error_requirement_unlock' t='Unlock "
            "#value1#'/>"
            "<s l='item_type_6_plural_name' t='familiars'/>");
    }
    static std::string lack(const std::string& attributes) {
        const XMLDocument document("<requirement " + attributes + "/>");
        return make<GameRequirement>(document.root())->getRequirementsText();
    }
};

TEST_F(GameRequirementTest, TellsWhatIsMissingFirst) {
    // No player is set yet, and without a text in the table the key itself comes back.
    EXPECT_EQ(lack(""), "error_requirement_login");
    EXPECT_EQ(lack("message='Not yet'"), "Not yet");

    TestPlayer player;
    player.playerLevel = 5;
    player.items[{ItemRef::ITEM_TYPE_FAMILIAR, 1}] = 2;
    // The player is handed over by address, so later changes to its fields count in the next call.
    LoggedInPlayer::setCurrent(&player);
    const std::string all =
        "levelReq='5' itemReqType='Familiar' itemReqQty='2' zoneCompleteReq='1' zoneCompleteNodeReq='4' "
        "zoneUnlockReq='1' zoneUnlockNodeReq='4'";
    // The first 13 characters of the list are the level attribute and its space. They are cut off
    // so that levelReq is not given twice.
    EXPECT_EQ(lack("levelReq='1200' " + all.substr(13)), "Level 1,200");
    EXPECT_EQ(lack("itemReqType='familiar' itemReqQty='3'"), "3 familiars");
    // Level 5 and two familiars are just enough, so both limits are inclusive and the zone is the
    // first thing missing.
    EXPECT_EQ(lack(all), "Complete Moor");
    EXPECT_EQ(lack("message='Not yet' " + all), "Not yet");
    player.completedZones = {1};
    // Completing the zone does not complete its node; the two are asked for separately.
    EXPECT_EQ(lack(all), "Complete Ford");
    player.completedNodes = {{1, 4}};
    EXPECT_EQ(lack(all), "Unlock Moor");
    player.unlockedZones = {1};
    EXPECT_EQ(lack(all), "");
    // A completed node also counts as unlocked. Once that record is gone, the unlock condition
    // fails although the zone is still open.
    player.completedNodes.clear();
    EXPECT_EQ(lack("zoneUnlockReq='1' zoneUnlockNodeReq='4'"), "Unlock Ford");
    // What does not exist asks nothing.
    EXPECT_EQ(lack("itemReqQty='9' zoneCompleteReq='2' zoneUnlockReq='1' zoneUnlockNodeReq='5'"), "");
}

TEST_F(GameRequirementTest, TheLastOfATypeGuardsTheFeature) {
    read<VariableBook>(
        "<variables><requirements><requirement type='monthcard' levelReq='9'/>"
        "<requirement type='MonthCard' hide='TRUE'/></requirements></variables>");
    TestPlayer player;
    LoggedInPlayer::setCurrent(&player);
    EXPECT_TRUE(VariableBook::getGameRequirement(GameRequirement::TYPE_MONTHCARD)->hide);
    // The second argument is the answer for a type without a row. Here a row exists and is met, so
    // the false is not used; left out, as for -1, it counts as true.
    EXPECT_TRUE(VariableBook::gameRequirementMet(GameRequirement::TYPE_MONTHCARD, false));
    EXPECT_FALSE(VariableBook::gameRequirementMet(GameRequirement::TYPE_NBP_UNLOCK, false));
    EXPECT_TRUE(VariableBook::gameRequirementMet(-1));
}

}  // namespace
