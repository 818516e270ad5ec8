// The road from the start of the program into the game, as players walk it.

#include <gtest/gtest.h>

#include "Project.h"
#include "extensions/ServerExtension.h"
#include "model/character/Character.h"
#include "tools/player/Player.h"

namespace {

struct StartTest : testing::Test {
    void SetUp() override { world.start(); }

    static bool inGame() { return Main::PROJECT() && Main::PROJECT()->character(); }
    static void createAccount(Player& player) {
        player.press("ServerSelectWindow/ServerSelectTile");
        player.press("CharacterLoginEmailWindow/createBtn");
        player.type("CharacterCreateWindow/emailTxt", "wick@lampwick.org");
        player.type("CharacterCreateWindow/passwordTxt", "Moth");
        player.type("CharacterCreateWindow/passwordAgainTxt", "Moth");
        player.press("CharacterCreateWindow/createBtn");
        EXPECT_TRUE(player.until(inGame));
    }

    LocalWorld world;
};

TEST_F(StartTest, AnAccountIsMadeAndRemembered) {
    {
        Player player(world);
        createAccount(player);
        ServerExtension::disconnect();
        EXPECT_FALSE(inGame());
        player.press("DialogWindow/closeBtn");
        player.press("ServerSelectWindow/ServerSelectTile");
        EXPECT_TRUE(player.until(inGame));
    }
    Player player(world, {.keepSettings = true});
    player.press("ServerSelectWindow/ServerSelectTile");
    EXPECT_TRUE(player.until(inGame));
}

TEST_F(StartTest, EveryFailureIsToldAndCanBeTriedAgain) {
    struct Case {
        const char* place;
        const char* text;
    };
    for (const Case& each : {Case{"SwfVersion.txt", "The game version could not be checked. Please try again."},
                             Case{"Servers.xml", "The list of worlds could not be loaded. Please try again."},
                             Case{"lampwick-1.xml", "This world could not be entered. Please try again."}}) {
        world.faults().set(each.place, {Fault::DROP});
        Player player(world);
        if (player.see("ServerSelectWindow", 3))
            player.press("ServerSelectWindow/ServerSelectTile");
        EXPECT_EQ(player.text("DialogWindow/descTxt"), each.text);
        world.faults().clear();
        player.press("DialogWindow/closeBtn");
        player.press("ServerSelectWindow/ServerSelectTile");
        EXPECT_TRUE(player.see("CharacterLoginEmailWindow"));
    }
}

}  // namespace
