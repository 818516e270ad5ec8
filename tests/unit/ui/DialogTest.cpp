// Windows on the screen: their order, their parents, and what ends them.

#include <gtest/gtest.h>

#include "Main.h"
#include "events/dialog/DialogEvent.h"
#include "events/tween/TweenEvent.h"
#include "extensions/ServerExtension.h"
#include "runtime/platform/Application.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dialog/Loading.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/game/TextTooltip.h"

namespace {

// Borrows the layout of LoadingWindow, so that the tests have real parts to look at, such as
// nameTxt and bg(), without the behaviour of a particular dialog.
struct Window : GameSpriteWindow {
    Window() : GameSpriteWindow("dialog/LoadingWindow") {}
};

// The application is declared before the root because the root is made from its stage. Members are
// destroyed in reverse order, so the stage is still there when the fixture lets go of the root.
struct DialogTest : testing::Test {
    void SetUp() override { application.stage().addChild(root); }
    void TearDown() override { root->removeFromParent(); }

    template <class T = Window, class... Args>
    Ref<T> show(const DialogOptions& options, Args... args) {
        Ref<T> window = make<T>(args...);
        DialogManager::showDialog(window, options);
        // Time is stepped, so the slide moves when step is called. 1000 is long enough for it to
        // finish, and callers get a window at rest.
        application.step(1000);
        return window;
    }

    Application application{{.offscreen = true, .steppedTime = true, .sound = false}};
    Ref<Main> root = make<Main>(&application.stage());
};

TEST_F(DialogTest, AParentHidesWhileItsDialogIsThere) {
    // Declarators are initialised from left to right, so child can already name parent in the same
    // statement.
    auto parent = show({}), child = show({.parent = parent.get()});
    EXPECT_FALSE(parent->visible());
    EXPECT_EQ(DialogManager::getLastDialog(), child.get());
    // Both windows are of type Window. find gives the one that was shown first, while
    // getLastDialog gives the one on top.
    EXPECT_EQ(DialogManager::find<Window>(), parent.get());
    child->scrollOut();
    // The parent is back as soon as the child begins to leave. The count is checked after the
    // step, when the child has gone.
    EXPECT_TRUE(parent->visible());
    application.step(1000);
    EXPECT_EQ(DialogManager::dialogCount(), 1);
    EXPECT_TRUE(parent->enabled());

    // One that is shown again stands there once, on top.
    show({});
    // The parent and the new window make two. Showing the parent again moves it to the end of the
    // list and must not make three.
    DialogManager::showDialog(parent);
    EXPECT_EQ(DialogManager::dialogCount(), 2);
    EXPECT_EQ(DialogManager::getLastDialog(), parent.get());

    // One that was kept after it had left comes back into sight.
    application.step(1000);
    parent->scrollOut();
    application.step(1000);
    // The local Ref has kept the window alive since it left. Its height and alpha must return to
    // their resting values, or it would be listed as a dialog and yet stand out of place or faded.
    DialogManager::showDialog(parent);
    application.step(1000);
    EXPECT_EQ(parent->y(), 240);
    EXPECT_EQ(parent->alpha(), 1);
}

TEST_F(DialogTest, KeysGoToTheWindowInFront) {
    auto whisper = show({.layer = GameContainer::LAYER_CHAT_WINDOWS, .floating = true});
    EXPECT_EQ(Main::getScreenFocus(), whisper.get());
    // A floating window gives up the focus to an ordinary one, even though it was put on the chat
    // layer.
    auto shop = show({});
    EXPECT_EQ(Main::getScreenFocus(), shop.get());
    // This chat does not float, so it keeps the focus although below is shown after it.
    auto chat = show({.layer = GameContainer::LAYER_CHAT_WINDOWS}), below = show({});
    EXPECT_EQ(Main::getScreenFocus(), chat.get());
    auto rules = show({.parent = chat.get()});
    EXPECT_EQ(Main::getScreenFocus(), rules.get());
    // What remains is whisper, shop and below. The focus passes over the floating whisper and goes
    // to the later of the two plain windows.
    rules->remove();
    chat->remove();
    EXPECT_EQ(Main::getScreenFocus(), below.get());
}

TEST_F(DialogTest, WindowsFitTheScreenWhateverItBecomes) {
    auto parent = show({}), child = show({.parent = parent.get()});
    // The weak reference does not keep the tooltip alive, so the assertion shows that something
    // else holds it before the resize.
    const Weak<TextTooltip> tooltip = TextTooltip::show("Closes it.", TextTooltip::ARROW_POSITION_NONE, child.get());
    ASSERT_TRUE(tooltip);
    application.setWindowSize(1600, 480);
    EXPECT_FALSE(tooltip->parent());
    // The child comes first because its parent stays hidden until it leaves. The parent must have
    // followed the resize while out of sight: the middle of 1600 is 800, and its background has to
    // reach the right edge.
    for (const Ref<Window>& window : {child, parent}) {
        EXPECT_EQ(window->x(), 800);
        EXPECT_GE(window->bg()->boundsIn(Main::CONTAINER()).right(), 1600);
        window->scrollOut();
        application.step(1000);
    }
}

TEST_F(DialogTest, WhatIsMissingIsOffered) {
    showErrorCode(ErrorCode::NONE);
    EXPECT_FALSE(DialogManager::hasPopup());
    auto chat = show({.layer = GameContainer::LAYER_CHAT_WINDOWS});
    // The layer is found from a text field deep inside the window, not just from the window
    // itself.
    EXPECT_EQ(DialogManager::getDialogLayer(&chat->part<TextField>("nameTxt")), GameContainer::LAYER_CHAT_WINDOWS);
    chat->remove();
    // Each row gives a code, the layer its dialog must stand on, and whether the yes button is
    // offered. The first dialog is still open when the second appears, so getLastDialog has to
    // give the newer one.
    const struct {
        int code, layer;
        bool offered;
    } cases[] = {{ErrorCode::NOT_ENOUGH_BADGES, GameContainer::LAYER_DIALOG, true},
                 {113, GameContainer::LAYER_ERROR, false}};
    for (const auto& [code, layer, offered] : cases) {
        showErrorCode(code);
        EXPECT_EQ(DialogManager::getDialogLayer(DialogManager::getLastDialog()), layer);
        EXPECT_EQ(DialogManager::getLastDialog()->part<Button>("yesBtn").visible(), offered);
    }
}

TEST_F(DialogTest, AQuestionEndsWithTheRowThatAsksIt) {
    auto window = show({});
    const auto row = make<Sprite>();
    window->addChild(row);
    const Ref<DialogWindow> question = confirm(row.get(), "Sell it?", [] {});
    application.step(1000);
    // The row leaves and returns before time moves on, as happens when a list is sorted. The
    // question ends if the row is still away when the next step runs.
    row->removeFromParent();
    window->addChild(row);
    application.step(1000);
    EXPECT_TRUE(question->stage()) << "the list was only sorted";
    row->removeFromParent();
    application.step(1000);
    EXPECT_FALSE(question->stage());
}

TEST_F(DialogTest, ASweepSparesTheChatAndTellsNobody) {
    struct Listener : Object {
        void onChange() { ++changes; }
        int changes = 0;
    };
    auto listener = make<Listener>();
    auto chat = show({.layer = GameContainer::LAYER_CHAT_WINDOWS}), window = show({});
    Loading loading;
    loading.start();
    // Listening starts after the windows and the cover are up, so the changes they cause are not
    // counted.
    DialogManager::DISPATCHER().addEventListener(Event::CHANGE, listener.get(), &Listener::onChange);
    DialogManager::clearDialogs(DialogManager::Clear::WINDOW);
    // The swept window leaves the list at once but stays on the stage until it has scrolled out.
    // The loading cover is not in the list either, which is why the chat stands there alone.
    EXPECT_TRUE(window->scrollingOut());
    EXPECT_EQ(DialogManager::dialogs(), std::vector<Ref<GameScreen>>{chat});
    application.step(1000);
    EXPECT_FALSE(window->stage());
    EXPECT_TRUE(DialogManager::isLoading());
    EXPECT_EQ(listener->changes, 0);
    // An empty argument sweeps further than WINDOW does: the chat and the loading cover go as
    // well.
    DialogManager::clearDialogs({});
    EXPECT_FALSE(DialogManager::isLoading() || DialogManager::hasPopup());
}

TEST_F(DialogTest, TheCoverGoesWithTheLastWait) {
    Loading patient, late;
    patient.start({.text = "Sign in", .timeout = false});
    {
        // The block ends the wait through its destructor. Its time limit must end with it, or the
        // long step below would disconnect the player while patient, which has no limit, is still
        // waiting.
        Loading brief;
        brief.start({.text = "Asking"});
    }
    application.step(100'000);
    EXPECT_TRUE(DialogManager::isLoading());
    EXPECT_FALSE(Main::DISCONNECTED()) << "the time limit has gone with its wait";
    late.start();
    // After this the cover no longer depends on late: stopping both waits leaves it up until the
    // sweep for a new scene.
    late.leaveToScene();
    patient.stop();
    late.stop();
    EXPECT_TRUE(DialogManager::isLoading());
    DialogManager::clearDialogs(DialogManager::Clear::SCENE);
    EXPECT_FALSE(DialogManager::isLoading());
}

TEST_F(DialogTest, AMessageIsAnsweredByButtonsAndKeys) {
    struct Listener : Object {
        std::string answers;
    };
    auto listener = make<Listener>();
    auto listen = [&](const Ref<DialogWindow>& dialog) {
        dialog->on(DialogEvent::DIALOG_CLOSE, listener.get(), [&] { listener->answers += 'c'; });
        dialog->on(DialogEvent::DIALOG_YES, listener.get(), [&] { listener->answers += 'y'; });
        dialog->on(DialogEvent::DIALOG_NO, listener.get(), [&] { listener->answers += 'n'; });
        return dialog;
    };
    // Each call opens a fresh dialog, since an answer ends the one before. Forward adds y and back
    // adds n, with no c between them, so an answer is not reported as a close too.
    auto question = [&] { return listen(show<DialogWindow>({}, DialogWindow::TYPE_YES_NO, "Leave?", "Really?")); };
    EXPECT_TRUE(question()->doForward());
    EXPECT_TRUE(question()->doBack());
    EXPECT_EQ(listener->answers, "yn");
    application.step(1000);
    EXPECT_FALSE(DialogManager::hasPopup());

    auto fixed = listen(show<DialogWindow>({}, DialogWindow::TYPE_OK, "Update", "At last", false));
    // A dialog with just an OK button reports a close for either key, which turns "yn" into
    // "yncc". The && calls doBack only if doForward was taken.
    EXPECT_TRUE(fixed->doForward() && fixed->doBack());
    EXPECT_EQ(listener->answers, "yncc");
}

TEST_F(DialogTest, ADisconnectSweepsTheGameAndIsToldOnce) {
    show({});
    Loading before, after;
    before.start();
    ServerExtension::disconnect({.error = "first", .duelCharID = 7});
    // This wait begins after the disconnect, and still no cover may remain. The second disconnect
    // and the later error must not replace the first message or add a dialog.
    after.start();
    ServerExtension::disconnect({.error = "second"});
    showError("third");
    ASSERT_EQ(DialogManager::dialogCount(), 1);
    EXPECT_EQ(DialogManager::find<DialogWindow>()->findPart<TextField>("descTxt")->text(), "first");
    EXPECT_EQ(Main::KEPT().duelCharID, 7);
    EXPECT_FALSE(DialogManager::isLoading());
    application.step(1000);
    // Dismissing the message is what ends the disconnected state.
    DialogManager::getLastDialog()->doBack();
    EXPECT_FALSE(Main::DISCONNECTED());
}

TEST_F(DialogTest, AWindowThatSlidesInDuringAResizeEndsInTheMiddle) {
    const Ref<Window> window = make<Window>();
    // Holds the place at the moment of arrival. Checking x() at the end alone would not show a
    // window that arrived off centre and was moved afterwards.
    double arrivedAt = 0;
    window->on(TweenEvent::SCROLL_IN_COMPLETE, window.get(), [&, shown = window.get()] {
        shown->off(TweenEvent::SCROLL_IN_COMPLETE, shown);
        arrivedAt = shown->x();
    });
    DialogManager::showDialog(window);
    // A short step leaves the window on its way, so the resize falls in the middle of the slide.
    // The target must move from the old centre to 1600 / 2 = 800.
    application.step(100);
    ASSERT_TRUE(window->scrollingIn());
    application.stage().setSize(1600, 480);
    application.step(1000);
    EXPECT_EQ(window->x(), 800);
    EXPECT_EQ(arrivedAt, 800) << "the tutorial points at its controls then";
}

}  // namespace
