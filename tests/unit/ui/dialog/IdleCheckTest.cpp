/*
 * Steps an Application through the idle time of a server connection and checks when IdleCheck
 * opens a dialog, when the server gets its answer and when the connection ends. SetUp loads the
 * two limits, 3000 ms of idling and 2000 ms to answer, and enters the TestServer before the timer
 * starts.
 */
#include <gtest/gtest.h>

#include "Main.h"
#include "model/variable/VariableBook.h"
#include "model/xml/XMLDocument.h"
#include "runtime/platform/Application.h"
#include "tests/unit/extensions/TestServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/IdleCheck.h"

namespace {

struct IdleCheckTest : testing::Test {
    void SetUp() override {
        const XMLDocument variables(
            "<data><variables><serverIdleMilliseconds>3000</serverIdleMilliseconds>"
            "<serverIdleDisconnectMilliseconds>2000</serverIdleDisconnectMilliseconds></variables></data>");
        // Has to come before startIdleTimer below, which takes its time from VariableBook.
        VariableBook::init(variables.root());
        application.stage().addChild(root);
        ServerExtension::init();
        ASSERT_TRUE(server->enter());
        check = make<IdleCheck>([this] { return spared; });
        ServerExtension::startIdleTimer(VariableBook::serverIdleMilliseconds());
    }
    void TearDown() override {
        root->removeFromParent();
        ServerExtension::init();
    }
    bool answered() {
        return server->comes([this] { return server->heard == "{act0: 12, dal0: 0}"; });
    }

    Application application{{.offscreen = true, .steppedTime = true, .sound = false}};
    Ref<Main> root = make<Main>(&application.stage());
    Ref<TestServer> server = make<TestServer>();
    bool spared = false;
    Ref<IdleCheck> check;
};

TEST_F(IdleCheckTest, TakesTheDialogsEndForAnAnswer) {
    application.step(3600);
    ASSERT_TRUE(DialogManager::hasPopup());
    // Going back counts as an answer. After 2100 ms no new dialog is due, but 1500 ms more make
    // 3600, past the limit of 3000, and it opens again.
    DialogManager::getLastDialog()->doBack();
    EXPECT_TRUE(answered());
    application.step(2100);
    EXPECT_FALSE(DialogManager::hasPopup());

    application.step(1500);
    ASSERT_TRUE(DialogManager::hasPopup());
    DialogManager::clearDialogs({});
    application.step(2100);
    EXPECT_TRUE(ServerExtension::connected());
}

TEST_F(IdleCheckTest, EndsTheConnectionOfWhoDoesNotAnswer) {
    application.step(3600);
    application.step(2000);
    EXPECT_FALSE(ServerExtension::connected());
}

TEST_F(IdleCheckTest, SparesThoseWhoMustNotBeDisturbed) {
    // The predicate captures this and not the value, so a change made after SetUp still counts.
    spared = true;
    application.step(3600);
    EXPECT_FALSE(DialogManager::hasPopup());
    EXPECT_TRUE(answered());
}

}  // namespace
