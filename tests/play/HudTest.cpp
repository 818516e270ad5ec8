// The buttons around the scenes, and the settings behind one of them.

#include <gtest/gtest.h>

#include "Steps.h"
#include "localworld/game/GameServer.h"
#include "model/achievement/Achievements.h"
#include "model/character/Character.h"
#include "model/daily/DailyBonusBook.h"
#include "model/date/ServerClock.h"
#include "model/language/LanguageLink.h"
#include "model/utility/SaveState.h"
#include "runtime/platform/Application.h"
#include "server/CharacterConstants.h"
#include "server/GameConstants.h"
#include "server/InstanceConstants.h"
#include "tests/play/Town.h"
#include "tools/player/Player.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/instance/RoomMode.h"
#include "ui/platform/local/LocalServices.h"
#include "ui/utility/CheckBox.h"

namespace {

using namespace ServerConstants;

std::string option(TextKey label) {
    return "GameSettingsWindow/CheckBox[" + label() + "]";
}

}  // namespace

TEST(Hud, ClosesTheColumnWhenAnEventEndsAndOpensItForTheNext) {
    TownPlayer player;
    for (const char* line : {"event rift start 40s", "event gauntlet end 30s", "event gvg start 30d",
                             "event invasion end", "event gve end"})
        player.command(line);
    player.restart();
    player.enterTown();
    const double second = player.centreOf("MenuInterfaceEventTokenTile").y;
    EXPECT_FALSE(player.sees("MenuInterfaceEventBadgeTile"));
    EXPECT_LT(player.centreOf("MenuInterfaceMonthTile").y, second);

    EXPECT_TRUE(player.gone("MenuInterfaceEventTokenTile", 35));
    EXPECT_EQ(player.centreOf("MenuInterfaceMonthTile").y, second);
    EXPECT_TRUE(player.see("MenuInterfaceEventTokenTile[RIFT]", 15));
}

TEST(Hud, ChangesTheDailyBonusAtMidnight) {
    TownPlayer player;
    const auto nextDay = [&] {
        ServerClock::setDate(ServerClock::getDate() + ServerClock::getMillisecondsTillDayEnds() + 1);
        player.step(1.1);
    };
    const double firstEffect = player.centreOf("ConsumableModifierTile").x;
    int without = 0;
    // Two weeks have a free day even if a holiday falls on one.
    for (int day = 0; day < 14; ++day, nextDay()) {
        const bool bonus = bool(DailyBonusBook::getCurrentBonusRef());
        without += !bonus;
        EXPECT_EQ(player.sees("DailyBonusTile"), bonus);
        EXPECT_EQ(player.centreOf("ConsumableModifierTile").x, firstEffect);
    }
    EXPECT_GT(without, 0);
    while (!DailyBonusBook::getCurrentBonusRef())
        nextDay();
    player.press("DailyBonusTile");
    EXPECT_EQ(player.text("GameModifierTimeWindow/sourceTxt"), DailyBonusBook::getCurrentBonusRef()->name());
}

TEST(Hud, FollowsTheScene) {
    TownPlayer player;
    const auto shown = [&] {
        std::string parts;
        for (const char* part : {"MenuInterface", "InstanceInterface", "CurrencyTile", "MenuInterfaceAutoPilotTile"})
            parts += player.sees(part) ? 'x' : '-';
        return parts;
    };
    EXPECT_EQ(shown(), "xxx-");
    setRoomMode(RoomMode::FISHING);
    EXPECT_EQ(shown(), "----");
    setRoomMode(RoomMode::NONE);
    EXPECT_EQ(shown(), "xxx-");
    town::use(InstanceObjectRef::OBJECT_TYPE_DIALOG);
    ASSERT_TRUE(player.see("DialogPopup"));
    EXPECT_EQ(shown(), "----");
    ASSERT_TRUE(town::hearOut(player));
    EXPECT_EQ(shown(), "xxx-");

    player.command("dungeon me gladechapel");
    ASSERT_TRUE(player.see("Dungeon") && player.gone("TransitionScreen"));
    EXPECT_EQ(shown(), "x--x");
    player.push(GameCommand::ENTER_INSTANCE, Message().put(INSTANCE_ID, 1));
    player.step(3);
    EXPECT_EQ(shown(), "x--x") << "a room that arrives waits below the run";

    player.restart();
    player.enterTown();
    player.command("dungeon me gladechapel");
    ASSERT_TRUE(player.see("Dungeon") && player.gone("TransitionScreen"));
    player.press("MenuInterfaceAutoPilotTile");
    EXPECT_TRUE(player.until([&] { return player.character().get(CHARACTER_AUTO_PILOT); }));
    ASSERT_TRUE(player.see("Battle", 60));
    EXPECT_EQ(shown(), "---x");
}

TEST(Settings, SaveTheCharactersOptionsAtTheCloseAndTheDevicesAtOnce) {
    TownPlayer player;
    const Ref<CharacterDisplay> portrait(&player.get<CharacterDisplay>("MenuInterfaceCharacterTile/CharacterDisplay"));
    player.press("MenuInterfaceSettingsTile");
    player.press(option(lang::UI_SHOW_HELM));
    player.press(option(lang::UI_ANIMATIONS));
    EXPECT_FALSE(saveState().animations());
    EXPECT_THROW(player.press(option(lang::UI_FUSION)), std::runtime_error);
    player.press(option(lang::UI_ANIMATIONS));
    player.press(option(lang::BATTLE_VICTORY));
    EXPECT_EQ(saveState().getAnimationsTypes(me().id()), (SaveState::Flags{true, false, true}));
    EXPECT_TRUE(me().showHelm());

    closeWindow(player, "GameSettingsWindow");
    EXPECT_NE(&player.get("MenuInterfaceCharacterTile/CharacterDisplay"), portrait.get());
    EXPECT_FALSE(player.character().get(CHARACTER_SHOW_HELM));

    // A logout drops what was not saved.
    player.press("MenuInterfaceSettingsTile");
    player.press(option(lang::UI_SHOW_HELM));
    player.press("GameSettingsWindow/logoutBtn");
    const world::Player& character = player.character();
    player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.gone("MenuInterface"));
    EXPECT_FALSE(character.get(CHARACTER_SHOW_HELM));
}

TEST(Settings, SendNothingUnlessAnOptionChangedOrTheLanguagesWereShown) {
    TownPlayer player;
    // A request would overwrite this.
    player.character().put(CHARACTER_SHOW_HELM, false);
    player.press("MenuInterfaceSettingsTile");
    player.press(option(lang::UI_SHOW_MOUNT));
    player.press(option(lang::UI_SHOW_MOUNT));
    closeWindow(player, "GameSettingsWindow");
    EXPECT_FALSE(player.character().get(CHARACTER_SHOW_HELM));

    player.press("MenuInterfaceSettingsTile");
    player.press("GameSettingsWindow/languageBtn");
    closeWindow(player, "GameSettingsWindow");
    EXPECT_TRUE(player.character().get(CHARACTER_SHOW_HELM));
}

TEST(Settings, OfferOnlyTheWindowSizesThatFitTheScreen) {
    TownPlayer player;
    ASSERT_LT(Application::current().screenResolution().x, 1920);
    player.press("MenuInterfaceSettingsTile");
    player.press("GameSettingsGeneralPanel/Dropdown");
    ASSERT_TRUE(player.see("DropdownTile[800 x 480]"));
    EXPECT_FALSE(player.sees("DropdownTile[1920 x 1080]"));

    saveState().setResolutionX(1920);
    saveState().setResolutionY(1080);
    player.restart();
    EXPECT_EQ(player.application().stage().stageWidth(), 800) << "chosen on another screen";
}

TEST(Settings, ReconnectInAnotherLanguage) {
    TownPlayer player;
    player.press("MenuInterfaceSettingsTile");
    player.press("GameSettingsWindow/languageBtn");
    player.press("GameSettingsLanguagePanel/CheckBox[简体中文]");
    player.press("DialogWindow/noBtn");
    EXPECT_TRUE(player.gone("DialogWindow"));
    EXPECT_TRUE(player.get<CheckBox>("GameSettingsLanguagePanel/CheckBox[English]").checked());

    player.press("GameSettingsLanguagePanel/CheckBox[简体中文]");
    player.press("DialogWindow/yesBtn");
    EXPECT_TRUE(player.reads("Choose a world to play in")) << "the present texts last until the next login";
    player.enterTown();
    EXPECT_EQ(player.text("MenuInterfaceSettingsTile/nameTxt"), "设置");
    EXPECT_EQ("ui_no_guilds"_text(), "没有找到公会。") << "a packaged text, which no server names";
}

TEST(Settings, SwitchThePhonesRemindersOffAndOn) {
    TownPlayer player({.platform = AppInfo::PLATFORM_ANDROID});
    const auto& scheduled = local<LocalMobileKit>(services().mobileKit).scheduled;
    for (bool on : {false, true}) {
        EXPECT_EQ(scheduled.empty(), on);
        player.press("MenuInterfaceSettingsTile");
        player.press(option(lang::UI_APP_NOTIFICATIONS));
        closeWindow(player, "GameSettingsWindow");
        EXPECT_EQ(scheduled.empty(), !on);
    }
}

TEST(Achievements, AreSteppedUnlockedAndRevealedOnce) {
    TownPlayer player({.platform = AppInfo::PLATFORM_ANDROID});
    auto& kit = local<LocalGamesServices>(services().gamesServices);
    if (!kit.isSignedIn())
        kit.signIn();
    for (int time = 0; time < 2; ++time) {
        player.step(1);
        updateAchievements();
    }
    player.step(1);
    using Calls = std::vector<std::string>;
    EXPECT_EQ(kit.calls("setSteps(orm_a1"), Calls{"setSteps(orm_a1, 10)"});
    EXPECT_EQ(kit.calls("setSteps(orm_a2"), Calls{"setSteps(orm_a2, 30)"});
    EXPECT_FALSE(kit.calls("reveal(orm_a2").empty());
    EXPECT_FALSE(kit.calls("unlock(orm_a3").empty());
    EXPECT_TRUE(kit.calls("unlock(orm_a2").empty());
}
