/*
 * Drives ask() with a friend request and checks what a reply sets off: the always, apply and show
 * callbacks, the loading state and the lock on the window. askFor makes each callback write to
 * log; reply feeds an answer through FriendDALC's family, ends the turn and hands back what was
 * logged. Replies go to the waiting requests in the order in which these were made.
 */
#include "ui/dialog/Ask.h"

#include <gtest/gtest.h>

#include "Main.h"
#include "dalcs/FriendDALC.h"
#include "extensions/ServerExtension.h"
#include "runtime/net/MessageText.h"
#include "runtime/platform/Application.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"

namespace {

struct AskTest : testing::Test {
    // The body runs while application and root still exist, because members are destroyed after
    // it.
    ~AskTest() override { ServerExtension::init(); }

    void askFor(Object& owner, const std::string& name) {
        ask(owner, FriendDALC::doAcceptRequest(1),
            {.always = [=, this](const Message&) { log += "always" + name + " "; },
             .apply = [=, this](const Message&) { log += "apply" + name + " "; },
             .show = [=, this](const Message&) { log += "show" + name + " "; }});
    }
    std::string reply(const std::string& values = "{}") {
        FriendDALC::family().parse(messageFromText(values)->put(wire::ACTION_TYPE, int(FriendDALC::ACCEPT_REQUEST)));
        Turn::end();
        return std::exchange(log, {});
    }

    Application application{{.offscreen = true, .steppedTime = true, .sound = false}};
    Ref<Main> root = make<Main>(&application.stage());
    Ref<GameSprite> window = make<GameSprite>();
    std::string log;
};

TEST_F(AskTest, TheLastReplyReleasesTheWindow) {
    askFor(*window, "1");
    askFor(*window, "2");
    EXPECT_EQ(reply(), "always1 apply1 show1 ");
    EXPECT_TRUE(DialogManager::isLoading() && window->disabled());
    // An error reply runs always alone: apply and show are skipped, and a dialog window is open
    // afterwards.
    EXPECT_EQ(reply("{err0: 44}"), "always2 ");
    EXPECT_FALSE(DialogManager::isLoading() || window->disabled());
    EXPECT_TRUE(DialogManager::find<DialogWindow>());
}

TEST_F(AskTest, OnlyTheCharactersHalfOutlastsTheOwner) {
    askFor(*window, "1");
    // Cancelling the window's callbacks takes away show, while always and apply still run.
    cancelCallbacks(window.get());
    EXPECT_EQ(reply(), "always1 apply1 ");
    askFor(*window, "2");
    window = nullptr;
    Turn::end();
    EXPECT_EQ(reply(), "always2 apply2 ");
    EXPECT_FALSE(DialogManager::isLoading());
}

TEST_F(AskTest, ARequestThatNobodyWaitedForDoesNotSwallowAReply) {
    FriendDALC::doAcceptRequest(7);
    askFor(*window, "1");
    EXPECT_EQ(reply(), "always1 apply1 show1 ");
    EXPECT_FALSE(DialogManager::isLoading());
}

}  // namespace
