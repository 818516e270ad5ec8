/*
 * Checks how layout XML becomes a `Clip`. `clipOf` reads a layout against the styles in `STYLES`
 * and builds the clip; the tests then move between frames and look up parts by name. A named part
 * that occurs in several frames is one object that takes on new places and sizes, so a reference
 * taken in one frame still serves in the next. Faulty XML ends in an exception that tells what is
 * wrong, while a layout that does not exist gives an empty clip and a warning.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "runtime/display/Bitmap.h"
#include "runtime/display/Button.h"
#include "runtime/display/Clip.h"
#include "runtime/layout/Layout.h"
#include "runtime/layout/LayoutReader.h"
#include "runtime/layout/Styles.h"
#include "runtime/layout/Timeline.h"
#include "runtime/platform/Log.h"
#include "runtime/text/TextField.h"

namespace {

const char STYLES[] =
    "<styles><text name='body' size='16' color='8'/><text name='caption' size='16' align='center'/>"
    "<text name='title' size='20'/><button name='close' art='close'/>"
    "<button name='green' art='button-green' text='caption'/></styles>";

Ref<Clip> clipOf(const std::string& xml) {
    return make<Clip>(readLayout(xml, Styles::parse(STYLES)));
}

TEST(Layout, PlacesTheSameChildrenInEveryFrame) {
    Ref<Clip> clip = clipOf(R"(
        <layout box="-10 -20 30 40">
          <art style="window" width="200" height="120"/>
          <frame label="short" frames="2">
            <text name="descTxt" x="10" y="20" width="100" height="24" label="ui_close"/>
            <art style="check" frame="on" x="4"/>
          </frame>
          <frame label="tall">
            <text name="descTxt" x="10" y="8" width="180" height="48" label="ui_close"/>
            <place name="placeholderIcon" x="3" width="24" height="12"/>
            <button name="closeBtn" style="green" y="60" width="90" height="40" label="ui_close"/>
          </frame>
        </layout>)");
    // The first `<frame>` lasts for two frames and the second for one: 2 + 1.
    EXPECT_EQ(clip->totalFrames(), 3);
    EXPECT_EQ(clip->box(), (Rectangle{-10, -20, 30, 40}));
    TextField& description = clip->part<TextField>("descTxt");
    EXPECT_EQ(description.width(), 100);
    // Set before the change of frame, because "tall" gives this field a label again, which must
    // not replace text set by code.
    description.setText("a text that code has set");
    // The window art stands outside the frames and so belongs to all of them; the text and the
    // check come with "short".
    EXPECT_EQ(clip->childCount(), 3);
    EXPECT_EQ(clip->part<Button>("closeBtn").parent(), nullptr) << "there, but not shown yet";

    ASSERT_TRUE(clip->gotoAndStop("tall"));
    // Window art, text, place and button: the place counts as a child although it is not visible.
    EXPECT_EQ(clip->childCount(), 4);
    EXPECT_EQ(description.width(), 180);
    EXPECT_EQ(description.text(), "a text that code has set");
    EXPECT_FALSE(clip->part<DisplayObject>("placeholderIcon").visible());
    Sprite& pressed = clip->part<Button>("closeBtn").drawing(Button::DOWN);
    // Child 1 of the drawing is the label, which the button shows in capitals. The cast throws if
    // another kind of object lies there.
    EXPECT_EQ(dynamic_cast<TextField&>(*pressed.childAt(1)).text(), "UI_CLOSE");
}

TEST(Layout, GivesEachWindowItsFrame) {
    Ref<Clip> clip = clipOf(R"(
        <layout>
          <frame><window width="400" height="240" label="ui_guild"/></frame>
          <frame><window width="400" height="300" label="ui_guild" close="false"/></frame>
        </layout>)");
    EXPECT_EQ(clip->childCount(), 4);
    // The window is centred on the origin, so its right edge is at 400 / 2 = 200, and 200 - 36 =
    // 164.
    EXPECT_EQ(clip->part<Button>("closeBtn").x(), 164);
    TextField& name = clip->part<TextField>("nameTxt");
    EXPECT_EQ(name.text(), "ui_guild");
    // The name sits 18 above the top edge: -240 / 2 - 18 = -138, and in the second frame -300 / 2
    // - 18 = -168.
    EXPECT_EQ(name.y(), -138);
    clip->gotoAndStop(2);
    // `close="false"` takes the button away; the other three children stay.
    EXPECT_EQ(clip->childCount(), 3);
    EXPECT_EQ(name.y(), -168);
}

TEST(Layout, NamesTheFaultAndItsLine) {
    // The second text of a pair need only occur somewhere in the message, so a line number is
    // checked just where it is written out.
    const std::pair<const char*, const char*> CASES[] = {
        {"<layout>\n<art style='window'>\n</layout>", "line 3: Start-end tags mismatch"},
        {"<styles/>", "line 1: a layout begins with <layout>"},
        {"<layout box='1 2 3'/>", "takes 4 numbers"},
        {"<layout>\n\n<art style='windoe'/></layout>", "line 3: ui/windoe: there is no such packaged picture"},
        {"<layout><art style='check' frame='maybe'/></layout>", "no frame \"maybe\""},
        {"<layout><art style='check' width='9' height='9'/></layout>", "cannot be stretched"},
        {"<layout><text width='10'/></layout>", "<text> needs \"height\""},
        {"<layout><text width='10' height='1o'/></layout>", "\"1o\" is no number"},
        {"<layout><text width='10' height='10' colour='8'/></layout>", "<text> has no \"colour\""},
        {"<layout><text width='10' height='10' color='Z'/></layout>", "no key of the palette"},
        {"<layout><text style='boddy' width='10' height='10'/></layout>", "no text style \"boddy\""},
        {"<layout><button style='puce'/></layout>", "no button style \"puce\""},
        {"<layout><lamp/></layout>", "<lamp> is unknown"},
        {"<layout><frame><art name='a' style='check'/></frame><frame><art name='a' style='badge'/></frame></layout>",
         "differs from the frames before"},
        {"<layout><frame><art name='a' style='check'/><art name='b' style='check'/></frame>"
         "<frame><art name='b' style='check'/><art name='a' style='check'/></frame></layout>",
         "in another order"},
    };
    for (auto [xml, message] : CASES)
        try {
            readLayout(xml, Styles::parse(STYLES));
            // Reached only when nothing was thrown. It does not end the test, so the remaining
            // cases still run.
            ADD_FAILURE() << "taken: " << xml;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find(message), std::string::npos) << error.what();
        }
}

TEST(Layout, AMissingOneIsEmptyAndToldOnce) {
    std::string log;
    setLogSink([&](const std::string& line) { log += line + "\n"; });
    for (int i = 0; i < 2; ++i)
        EXPECT_EQ(make<Clip>("nowhere/Window")->childCount(), 0);
    // The sink refers to the local `log`, so it has to be removed before that goes out of scope.
    setLogSink({});
    EXPECT_EQ(log, "WARNING: the layout nowhere/Window cannot be shown: there is no such file\n");
}

}  // namespace
