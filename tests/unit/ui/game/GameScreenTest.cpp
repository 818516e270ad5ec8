/*
 * Takes windows through their life on screen: sliding in, being hidden, sliding out and answering
 * the back key. open() attaches a Diary to the scroll and close events before it adds the window
 * to root, so nothing is missed; heard() returns the noted events and clears them. Time passes
 * only through application.step, and slides need several hundred milliseconds of it.
 */
#include <gtest/gtest.h>

#include "Main.h"
#include "events/tween/TweenEvent.h"
#include "runtime/platform/Application.h"
#include "ui/game/GameMovieclipWindow.h"
#include "ui/game/GameSpriteWindow.h"

namespace {

struct Diary : Object {
    void note(const Event& event) { (log += event.type()) += ' '; }
    void onKey() { log += "key "; }
    void onOtherKey() { log += "other "; }
    std::string log;
};

struct ScreenTest : testing::Test {
    void SetUp() override { application.stage().addChild(root); }
    void TearDown() override { root->removeFromParent(); }

    template <class Window = GameSpriteWindow>
    Ref<Window> open(const WindowOptions& options = {}) {
        Ref<Window> window = make<Window>("dialog/LoadingWindow", options);
        for (auto type : {TweenEvent::SCROLL_IN_START, TweenEvent::SCROLL_IN_COMPLETE, TweenEvent::SCROLL_OUT_START,
                          TweenEvent::SCROLL_OUT_COMPLETE})
            window->addEventListener(type, diary.get(), &Diary::note);
        window->addEventListener(Event::CLOSE, diary.get(), &Diary::note);
        root->addChild(window);
        return window;
    }
    std::string heard() { return std::exchange(diary->log, {}); }

    Application application{{.offscreen = true, .steppedTime = true, .sound = false}};
    Ref<Main> root = make<Main>(&application.stage());
    Ref<Diary> diary = make<Diary>();
};

TEST_F(ScreenTest, WindowsSlideInAfterOneUnseenFrameAndOut) {
    Ref<GameSpriteWindow> window = open();
    EXPECT_EQ(window->alpha(), 0);
    // The logical 800 by 480 with 480 more on each side: 800 + 960 = 1760 and 480 + 960 = 1440.
    EXPECT_EQ(window->bg()->boundsIn(*root), Rectangle(-480, -480, 1760, 1440));
    application.step(40);
    EXPECT_EQ(heard(), "SCROLL_IN_START ");
    EXPECT_LT(window->y(), 0);
    EXPECT_TRUE(window->disabled());
    application.step(500);
    EXPECT_EQ(heard(), "SCROLL_IN_COMPLETE ");
    // Half of the logical height of 480, so the window has come to rest in the middle.
    EXPECT_EQ(window->y(), 240);
    EXPECT_EQ(window->alpha(), 1);
    EXPECT_TRUE(window->enabled());
    window->scrollOut(2);
    // Neither this call nor the one after the slide has ended may start another, or the events
    // below would appear twice.
    window->scrollOut();
    application.step(250);
    window->scrollOut();
    EXPECT_EQ(heard(), "SCROLL_OUT_START close SCROLL_OUT_COMPLETE ");
    EXPECT_EQ(window->parent(), nullptr);
    window->remove();
    EXPECT_EQ(heard(), "") << "without a parent there is nothing to leave";
}

TEST_F(ScreenTest, WhatIsSentAwayBeforeItWasSeenStaysAway) {
    Ref<GameSpriteWindow> window = open();
    window->scrollOut();
    application.step(40);
    // The unseen first frame must not be followed by a slide in, yet the events for leaving are
    // still sent in full.
    EXPECT_EQ(window->alpha(), 0);
    application.step(500);
    EXPECT_EQ(heard(), "SCROLL_OUT_START close SCROLL_OUT_COMPLETE ");
}

TEST_F(ScreenTest, AHiddenWindowTellsNobodyAndComesBack) {
    Ref<GameSpriteWindow> window = open({.scroll = false});
    Ref<Sprite> content = make<Sprite>();
    window->addChild(content);
    // With true as its second argument scrollOut hides the window and keeps it in its parent; no
    // event is sent, since listeners would take a close event for the end of it.
    window->scrollOut(1, true);
    application.step(500);
    EXPECT_EQ(heard(), "");
    EXPECT_EQ(window->parent(), root.get());
    EXPECT_FALSE(window->visible());
    // The content is taken off the stage while the window is hidden, and scrollIn has to put it
    // back.
    EXPECT_EQ(content->stage(), nullptr);
    EXPECT_EQ(window->bounds().width, 1760) << "it can still be measured";
    window->center();
    window->scrollIn();
    application.step(100);
    window->scrollOut(1, true);
    application.step(500);
    window->scrollIn();
    EXPECT_TRUE(window->scrollingIn() && window->visible() && content->stage()) << "a slide may be turned round";
}

TEST_F(ScreenTest, KeysReachOnlyAScreenThatIsReady) {
    Ref<GameMovieclipWindow> window = open<GameMovieclipWindow>({.scroll = false, .background = false});
    EXPECT_FALSE(window->doBack());
    window->listenForBack(diary.get(), &Diary::onKey);
    // The first listener stays in charge until clearBackListener is called, so this second one is
    // ignored.
    window->listenForBack(diary.get(), &Diary::onOtherKey);
    EXPECT_TRUE(window->doBack());
    EXPECT_FALSE(window->doForward());
    EXPECT_EQ(heard(), "key ");
    window->disable();
    EXPECT_FALSE(window->doBack());
    window->scrollIn();
    // Keys are refused while the window slides, even though scrollIn has been called to bring it
    // back into use.
    EXPECT_FALSE(window->doBack());
    application.step(500);
    window->clearBackListener();
    window->listenForBack(diary.get(), &Diary::onOtherKey);
    // Throws away the events of the slide, so that only the key is compared below.
    heard();
    EXPECT_TRUE(window->doBack());
    EXPECT_EQ(heard(), "other ");
}

}  // namespace
