// What stands around every scene: the logos, the start screen, the size of the screen, and the keys.

#include <gtest/gtest.h>

#include "hub/Project.h"
#include "model/platform/AppInfo.h"
#include "model/utility/SaveState.h"
#include "runtime/display/Stage.h"
#include "runtime/text/TextField.h"
#include "tools/player/Player.h"
#include "ui/dialog/DialogManager.h"
#include "ui/game/GameBackground.h"

namespace {

struct ScreenPlay : testing::Test {
    void SetUp() override { world.start(); }
    LocalWorld world;
};

TEST_F(ScreenPlay, TheLogosLeadToTheListOfWorlds) {
    Player player(world, {.logos = true});
    saveState().setFamiliarAssets({"assets/familiar/owlet.clp"});
    for (const char* logo : {"FernwickLogoTween", "CompanyLogoTween", "GameLogoTween"}) {
        EXPECT_TRUE(player.see(logo, 3));
        EXPECT_EQ(player.sees("GameBackground"), std::string(logo) == "GameLogoTween");
    }
    player.step(5.7);
    EXPECT_TRUE(player.sees("GameLogoTween"));
    EXPECT_TRUE(player.sees("GameBackground/ClipAsset")) << "somebody walks by";
    player.step(0.2);
    EXPECT_FALSE(player.sees("GameLogoTween"));
    EXPECT_TRUE(player.sees("LoadingWindow"));
    EXPECT_TRUE(player.see("ServerSelectWindow"));
}

TEST_F(ScreenPlay, EveryScreenIsFilled) {
    struct Case {
        const char* platform;
        int width, height;
        Rectangle bounds;
        double stageScale;
    };
    for (const Case& each :
         {Case{"1", 1280, 720, {0, 0, 853.333, 480}, 1.5}, Case{"1", 1024, 768, {0, 0, 800, 600}, 1.28},
          Case{"1", 480, 800, {0, 0, 800, 480}, 1}, Case{"0", 480, 800, {0, 0, 800, 1333.333}, 0.6},
          Case{"0", 1600, 400, {0, 0, 1920, 480}, 0.8333}}) {
        SCOPED_TRACE(each.width);
        Player player(world, {.parameters = {{"platform", each.platform}}, .width = each.width, .height = each.height});
        EXPECT_NEAR(Main::BOUNDS().width, each.bounds.width, 0.01);
        EXPECT_NEAR(Main::BOUNDS().height, each.bounds.height, 0.01);
        EXPECT_NEAR(Main::STAGE_SCALE(), each.stageScale, 0.001);
        const Rectangle background = Main::BACKGROUND()->boundsIn(Main::CONTAINER());
        EXPECT_LE(background.x, 0.01);
        EXPECT_LE(background.y, 0.01);
        EXPECT_GE(background.right(), Main::BOUNDS().width - 0.01);
        EXPECT_GE(background.bottom(), Main::BOUNDS().height - 0.01);
    }
}

TEST_F(ScreenPlay, OnlyDesktopsChangeTheirSizeOnceTheGameHasConnected) {
    for (const char* platform : {"0", "1"}) {
        Player player(world, {.parameters = {{"platform", platform}}});
        player.step(0.4);
        player.application().setWindowSize(1200, 480);
        EXPECT_EQ(Main::BOUNDS().width, 1200);
        player.step(0.4);
        EXPECT_EQ(player.text("LoadingWindow/descTxt"), "Fitting the screen…") << "the wait begins anew";
        player.see("ServerSelectWindow");
        player.application().setWindowSize(1024, 480);
        EXPECT_EQ(Main::BOUNDS().width, platform == std::string("0") ? 1024 : 1200);
    }
}

TEST_F(ScreenPlay, KeysGoBackUnlessTheyAreTyped) {
    Player player(world);
    const std::string login = "CharacterLoginEmailWindow";
    player.press("ServerSelectWindow/ServerSelectTile");
    player.type(login + "/emailTxt", "wick");
    player.key(SDLK_BACKSPACE);
    player.key(SDLK_ESCAPE);
    player.step(1);
    EXPECT_EQ(player.text(login + "/emailTxt"), "wic");

    // Whoever submits a text with Enter has not yet read what comes of it.
    player.key(SDLK_RETURN);
    player.see("DialogWindow");
    player.step(1);
    EXPECT_TRUE(player.sees("DialogWindow"));
    Main::STAGE().setFocus(nullptr);
    player.key(SDLK_RETURN);
    player.step(1);
    EXPECT_FALSE(player.sees("DialogWindow"));

    player.key(SDLK_ESCAPE);
    EXPECT_TRUE(player.see("ServerSelectWindow"));
    player.key(SDLK_ESCAPE);
    player.step(1);
    EXPECT_TRUE(player.sees("ServerSelectWindow")) << "there is no way back from here";
}

TEST_F(ScreenPlay, APhonesBackKeyWorksWhileTheGameWaits) {
    Player player(world, {.parameters = {{"platform", "2"}}});
    player.key(SDLK_AC_BACK);
    EXPECT_FALSE(player.sees("CharacterLoginEmailWindow")) << "there is no game yet to log in to";
    player.press("ServerSelectWindow/ServerSelectTile");
    player.see("CharacterLoginEmailWindow");
    player.step(1);
    player.key(SDLK_ESCAPE);
    player.step(1);
    EXPECT_TRUE(player.sees("CharacterLoginEmailWindow")) << "it has no such key";
    player.key(SDLK_AC_BACK);
    EXPECT_TRUE(player.see("ServerSelectWindow"));
}

TEST_F(ScreenPlay, TheChosenWindowSizeHoldsFromTheStart) {
    { const Player player(world); }
    saveState().setResolutionX(1024);
    saveState().setResolutionY(768);
    for (const char* platform : {"0", "1"}) {
        const Player player(world, {.parameters = {{"platform", platform}}, .keepSettings = true});
        EXPECT_EQ(Main::STAGE().stageWidth(), platform == std::string("0") ? 1024 : 800);
    }
}

TEST_F(ScreenPlay, ThePublicGameHasNoFastMode) {
    for (const char* live : {"true", "false"}) {
        Player player(world, {.parameters = {{"live", live}}});
        player.key(SDLK_F7);
        player.step(1.1);
        EXPECT_EQ(AppInfo::TESTING, live == std::string("false"));
        if (AppInfo::TESTING) {
            EXPECT_EQ(player.text("FPSCounter/TextField"), "30.0 FPS");
            player.key(SDLK_F7);
        }
        EXPECT_FALSE(AppInfo::TESTING || player.sees("FPSCounter"));
    }
}

TEST_F(ScreenPlay, WhatIsTypedStaysAboveAPhonesKeyboard) {
    Player player(world, {.parameters = {{"platform", "2"}}, .width = 1600, .height = 960});
    player.press("ServerSelectWindow/ServerSelectTile");
    player.press("CharacterLoginEmailWindow/passwordTxt");
    const DisplayObject& field = player.get("CharacterLoginEmailWindow/passwordTxt");
    const double before = field.localToGlobal({}).y;
    for (int round = 0; round < 2; ++round) {  // the second is measured from the same place
        Main::STAGE().dispatchEvent(Stage::SOFT_KEYBOARD_ACTIVATE);
        player.step(0.3 + round);
    }
    EXPECT_NEAR(field.localToGlobal({}).y, 200, 0.5);
    player.press("CharacterLoginEmailWindow/emailTxt");
    player.step(1);
    EXPECT_NEAR(field.localToGlobal({}).y, 200, 0.5) << "another field needs it, too";
    Main::STAGE().dispatchEvent(Stage::DEACTIVATE);
    player.step(1);
    EXPECT_NEAR(field.localToGlobal({}).y, before, 0.5);
}

}  // namespace
