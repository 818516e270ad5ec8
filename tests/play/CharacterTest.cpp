// What players do with their characters.

#include <gtest/gtest.h>

#include "hub/Project.h"
#include "model/character/Character.h"
#include "model/service/ServiceBook.h"
#include "server/CharacterConstants.h"
#include "server/ErrorCode.h"
#include "tools/player/Player.h"
#include "ui/character/CharacterOpeners.h"

namespace {

// The world is started before any test body runs, because a Player is built from a world that is
// already up. The Player is a local of the test, so it is gone before the world, a member of the
// fixture, is destroyed.
struct CharacterPlay : testing::Test {
    void SetUp() override { world.start(); }
    LocalWorld world;
};

TEST_F(CharacterPlay, ANewOneIsGivenANameAndLooks) {
    Player player(world, {.parameters = {{"platform", "0"}, {"userID", "7"}}});
    player.press("ServerSelectWindow/ServerSelectTile");
    // The character appears only some time after the tile is pressed. The assertion ends the test
    // if it never does, so the reference taken next cannot come from a null pointer.
    ASSERT_TRUE(player.until([] { return Main::PROJECT() && Main::PROJECT()->character(); }));
    const Character& character = *Main::PROJECT()->character();
    EXPECT_TRUE(character.getForceCharacterCustomize());
    ASSERT_TRUE(player.see("CharacterCustomizeWindow"));
    // Both names are refused, but at different points: the empty one as soon as save is pressed,
    // "Mira" only after the question has been answered with yes.
    for (const auto& [name, refusal] :
         {std::pair{"", "Please enter a name."}, {"Mira", "Somebody else has this name."}}) {
        player.type("CharacterCustomizeWindow/characterNameTxt", name);
        player.press("CharacterCustomizeWindow/saveBtn");
        // The first character is zero for the empty name, so no yes is pressed there; for "Mira"
        // it is 'M'.
        if (*name)
            player.press("DialogWindow/yesBtn");
        EXPECT_TRUE(player.until([&] { return player.text("DialogWindow/descTxt") == refusal; }));
        player.press("DialogWindow/closeBtn");
    }
    player.type("CharacterCustomizeWindow/characterNameTxt", "Wick");
    player.press("CharacterCustomizeWindow/genderFemaleBtn");
    // The loop has no limit of its own. It ends only when the label reads 17, so that number must
    // be among those the button steps through.
    while (player.text("CharacterCustomizeWindow/hairIDTxt") != "17")
        player.press("CharacterCustomizeWindow/hairIDLeftBtn");
    player.press("CharacterCustomizeWindow/saveBtn");
    player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.until([&] { return character.name() == "Wick"; }));
    EXPECT_EQ(character.gender(), "F");
    EXPECT_EQ(character.hairID(), 17);
    EXPECT_FALSE(character.getForceCharacterCustomize()) << "what allowed the change is used up";
    EXPECT_TRUE(player.until([&] { return !player.sees("CharacterCustomizeWindow"); }));
}

TEST(CustomizePlay, ARefusedChangeOfLooksWaitsUntilTheNextRoom) {
    TownPlayer player;
    me().addItems({{ServiceBook::getFirstServiceByType(ServiceRef::SERVICE_TYPE_CUSTOMIZE), 1}});
    showCharacterCustomizeWindow();
    // The refusal has to be arranged before saving, since the command goes out once the question
    // is answered.
    player.refuse(CharacterCommand::CUSTOMIZE, ErrorCode::ALREADY_HAVE_CUSTOMIZE);
    player.press("CharacterCustomizeWindow/saveBtn");
    player.press("DialogWindow/yesBtn");
    player.press("DialogWindow/closeBtn");
    player.press("CharacterCustomizeWindow/closeBtn");
    ASSERT_TRUE(player.gone("CharacterCustomizeWindow"));
    // Time has to pass here, or the check that the window stays away would hold merely because
    // nothing had yet had a chance to open it.
    player.step(1);
    EXPECT_FALSE(player.sees("CharacterCustomizeWindow"));
    player.press("MenuInterfaceFishingTile");
    player.press("FishingWindow/travelBtn");
    EXPECT_TRUE(player.see("CharacterCustomizeWindow", 30)) << "the bought change is kept";
}

}  // namespace
