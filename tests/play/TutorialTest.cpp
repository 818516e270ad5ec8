// The guide and the stories, as a new player meets them, and with data that is missing or odd.

#include "ui/tutorial/Tutorial.h"

#include <gtest/gtest.h>

#include "hub/Features.h"
#include "localworld/game/GameServer.h"
#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "model/xml/XMLDocument.h"
#include "runtime/display/Stage.h"
#include "server/CharacterConstants.h"
#include "tools/player/Player.h"
#include "ui/story/DialogPopup.h"
#include "ui/story/Story.h"

namespace {

// A place on the stage rather than a named control. The tests press it to leave a step of the
// guide or to turn a page of a story.
constexpr Point BACKDROP{400, 200};

// Presses Escape up to twenty times with half a second after each. The limit ends the loop even if
// a story never closes, and nothing is asserted here, so callers must check for themselves what
// follows the story.
void readToTheEnd(Player& player) {
    for (int page = 0; page < 20 && player.sees("DialogPopup"); ++page) {
        player.key(SDLK_ESCAPE);
        player.step(0.5);
    }
}

// Asks the world's character, not the client's state, so the short step gives a save time to
// arrive. A list too short to hold the step counts as not done.
bool savedStep(Player& player, int step) {
    player.step(0.1);
    const std::vector<bool> flags = player.character().get(ServerConstants::CHARACTER_TUTORIAL);
    return step < int(flags.size()) && flags[step];
}

}  // namespace

TEST(Guide, LeadsANewPlayerFromTheNameToTheMap) {
    TownPlayer player({.newcomer = true, .popups = true});
    player.type("CharacterCustomizeWindow/characterNameTxt", "Wick");
    player.press("CharacterCustomizeWindow/saveBtn");
    player.press("DialogWindow/yesBtn");
    ASSERT_TRUE(player.see("DialogPopup"));
    readToTheEnd(player);

    ASSERT_TRUE(player.see("Spotlight/MenuInterfaceQuestTile"));
    // A step that is merely shown is not saved yet.
    EXPECT_FALSE(savedStep(player, Tutorial::ZONE_BUTTON));
    player.step(1);
    // The press lands beside the lifted tile and must still open the map, after which the tile
    // hangs in the menu again.
    player.press(BACKDROP);
    EXPECT_TRUE(player.see("ZoneWindow"));
    EXPECT_TRUE(player.sees("InstanceInterface/MenuInterfaceQuestTile"));
}

TEST(Guide, ExplainsLocksByAStoryOrByWhatIsMissing) {
    TownPlayer player({.newcomer = true});
    // Twice, because a lock has to explain itself at each press and not only at the first.
    for (int time = 0; time < 2; ++time) {
        player.press("MenuInterfaceCraftTile");
        EXPECT_EQ(player.get<DialogPopup>("DialogPopup").dialogRef->link, "craftlocked");
        readToTheEnd(player);
        EXPECT_FALSE(DialogManager::hasPopup());
    }
    // This lock answers with a plain message. Only the digit is looked for, so the wording may
    // change.
    player.press("MenuInterfacePvPTile");
    EXPECT_NE(player.text("DialogWindow/descTxt").find('5'), std::string::npos);
}

TEST(Guide, PressesTheLiftedControlOnceAndPutsItBack) {
    TownPlayer player;
    const Ref<Sprite> screen = make<Sprite>();
    const Ref<Shape> control = make<Shape>();
    control->fillRectangle({-20, -20, 40, 40}, 0xFFFFFF);
    control->setPosition(30, 40);
    screen->setPosition(300, 100);
    screen->addChild(control);
    // A neighbour above the control. Without it, index 0 below would prove nothing; with it, a
    // control that was merely appended again would be found at index 1.
    screen->addChild(make<Sprite>());
    Main::CONTAINER().addToLayer(screen, GameContainer::LAYER_UI);
    std::string heard;
    // Notes whether the guide is still up when the click arrives, so that the order of closing,
    // clicking and calling func can be read from one string.
    control->on(MouseEvent::CLICK, control.get(), [&] { heard += Tutorial::hasPopup() ? "lit " : "click "; });

    // The screen at 300, 100 plus the control at 30, 40 gives 330, 140.
    const Point onControl{330, 140}, outside{600, 300};
    // With button set, a press anywhere clicks the control once the guide is gone, then runs func.
    // By default the press reaches the control while it is lit. With a trigger func runs before
    // the click, and without a shadow a press elsewhere runs func and clicks nothing.
    const struct {
        TutorialOptions options;
        Point press;
        const char* heard;
    } CASES[] = {
        {{.button = true}, outside, "click func "},
        {{}, onControl, "lit func "},
        {{.point = Point{0, 100}}, onControl, "lit func "},
        {{.trigger = control.get()}, onControl, "func click "},
        {{.shadow = false}, outside, "func "},
    };
    // Binds to a copy of each case, so filling in the options leaves the table as it is.
    for (auto [options, at, expected] : CASES) {
        heard.clear();
        options.object = control.get();
        options.arrow = Tutorial::DOWN;
        options.func = [&] { heard += "func "; };
        Tutorial::show("Look", options);
        player.step(1);
        EXPECT_EQ(control->localToGlobal({}).x, onControl.x);
        player.press(at);
        EXPECT_EQ(heard, expected);
        EXPECT_FALSE(Tutorial::hasPopup());
        EXPECT_EQ(screen->childIndex(control.get()), 0);
        EXPECT_EQ(control->x(), 30);
    }

    // Here func opens the next guide while the first is closing. The second press outside must
    // leave that new guide standing; removing the screen ends it, and the control must not be put
    // back on the stage.
    const auto showNext = [&] { Tutorial::show("There", {.object = control.get()}); };
    Tutorial::show("Look", {.object = control.get(), .func = showNext});
    player.step(1);
    player.press(outside);
    player.press(outside);
    EXPECT_TRUE(Tutorial::hasPopup());
    screen->removeFromParent();
    EXPECT_FALSE(Tutorial::hasPopup());
    EXPECT_FALSE(control->stage());
}

TEST(Guide, BearsOddFlagsAResizeAndALostConnection) {
    // An empty list and one of 200 flags, none of them set. Both must lead to the same step, the
    // shop tile.
    for (int flags : {0, 200}) {
        TownPlayer player({.popups = true, .prepare = [=](world::Player& character) {
                               character.put(ServerConstants::CHARACTER_TUTORIAL, std::vector<bool>(flags));
                           }});
        ASSERT_TRUE(player.see("Spotlight/MenuInterfaceShopTile"));
        // The tile keeps its distance from the right edge, so the distance measured at a width of
        // 800 gives its place at 1000.
        const double fromRight = 800 - player.centreOf("MenuInterfaceShopTile").x;
        player.application().setWindowSize(1000, 480);
        player.step(1);
        EXPECT_EQ(player.centreOf("Spotlight/MenuInterfaceShopTile").x, 1000 - fromRight);

        // Afterwards the flag of the shop step must stand in the saved list, even if that list
        // began empty.
        validateTutorialState(Tutorial::FISHING_TRAVEL);
        EXPECT_TRUE(savedStep(player, Tutorial::SHOP_BUTTON));
        player.command("hangup");
        EXPECT_TRUE(player.see("DialogWindow"));
        EXPECT_EQ(Main::CONTAINER().getLayer(GameContainer::LAYER_TUTORIAL).childCount(), 0);
        EXPECT_FALSE(player.sees("MenuInterface"));
    }
}

TEST(Story, GoesOnAtOnceWithoutFramesAndOnlyOnceAfterTheLastPage) {
    TownPlayer player;
    int ends = 0;
    const auto play = [&](const char* xml) {
        return showStory(make<DialogRef>(0, XMLDocument(xml).root()), &me(), [&] { ++ends; });
    };
    // A story without pages returns false and calls its end at once, so whoever waits for it is
    // not stuck. Both calls count, and the exchange sets the counter back to 0 for the real story.
    EXPECT_FALSE(showStory(DialogBook::lookup("missing"), &me(), [&] { ++ends; }));
    EXPECT_FALSE(play("<dialog link='empty'/>"));
    EXPECT_EQ(std::exchange(ends, 0), 2);

    // Three pages: the first frame has no content but still takes a page, and the second has two.
    // Hence the first press shows "first" and the next "last".
    play(
        "<dialog link='two'><frame position='left' asset='nobody'/>"
        "<frame position='right' portrait='1'><content link='first'/><content link='last'/></frame></dialog>");
    for (const char* page : {"first", "last"}) {
        player.press(BACKDROP);
        EXPECT_EQ(player.text("DialogFrame/contentTxt"), page);
    }
    EXPECT_EQ(player.text("DialogFrame/nameTxt"), me().name());
    EXPECT_EQ(ends, 0);
    player.press(BACKDROP);
    // One press more than there are pages. It comes while the popup may still be closing and must
    // not call the end again.
    player.press(BACKDROP);
    EXPECT_TRUE(player.gone("DialogPopup"));
    EXPECT_EQ(ends, 1);
}

TEST(Story, IntroducesAFeatureTheFirstTimeOnly) {
    TownPlayer player;
    // Makes the story of the feature unseen for this character; otherwise the first call could
    // open the feature directly.
    saveState().clearDialogsSeen(me().id());
    int opened = 0;
    const auto open = [&] { introduceFeature(Feature::RAID, nullptr, [&](const DialogOptions&) { ++opened; }); };
    open();
    EXPECT_EQ(opened, 0);
    readToTheEnd(player);
    EXPECT_EQ(opened, 1);
    open();
    EXPECT_EQ(opened, 2);
}
