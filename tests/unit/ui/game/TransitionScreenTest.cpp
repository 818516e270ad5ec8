/*
 * Checks when a transition screen swaps the scene behind it and when it reports that it is done.
 * Both callbacks append a word to one shared log, application.step() moves the time on by hand,
 * and heard() returns what was logged and empties it. A test therefore steps, compares, and steps
 * again, and each comparison covers only what came since the last one.
 */
#include "ui/game/TransitionScreen.h"

#include <gtest/gtest.h>

#include "Main.h"
#include "extensions/ServerExtension.h"
#include "model/assets/ImageAsset.h"
#include "runtime/platform/Application.h"
#include "ui/dialog/DialogManager.h"

namespace {

// Lets a test decide when an asset moves on or is done, by making both calls public.
struct Slow : ImageAsset {
    using ImageAsset::complete;
    using ImageAsset::setLoadedPerc;
};

struct TransitionTest : testing::Test {
    void SetUp() override { application.stage().addChild(root); }
    void TearDown() override { root->removeFromParent(); }

    // The word from onComplete depends on the moment it is called: "covered" while a popup is
    // still up, "seen" once none is left.
    Ref<TransitionScreen> show(const std::vector<Ref<Asset>>& assets = {}) {
        return DialogManager::showTransition(make<TransitionScreen>(
            TransitionScreen::Options{.owner = hub.get(),
                                      .onToggle = [this] { log += "scene "; },
                                      .onComplete = [this] { log += DialogManager::hasPopup() ? "covered " : "seen "; },
                                      .assets = assets}));
    }
    std::string heard() { return std::exchange(log, {}); }

    Application application{{.offscreen = true, .steppedTime = true, .sound = false}};
    Ref<Main> root = make<Main>(&application.stage());
    Ref<Object> hub = make<Object>();
    std::string log;
};

TEST_F(TransitionTest, ChangesTheSceneBehindItsCover) {
    auto screen = show();
    application.step(150);
    EXPECT_EQ(heard(), "");
    EXPECT_EQ(Main::getScreenFocus(), nullptr);
    application.step(100);
    EXPECT_EQ(heard(), "scene ");
    application.step(300);
    EXPECT_EQ(heard(), "seen ");
}

TEST_F(TransitionTest, AwaitsWhatTheSceneNeeds) {
    const std::vector<Ref<Slow>> assets{make<Slow>(), make<Slow>(), make<Slow>()};
    auto screen = show({assets.begin(), assets.end()});
    application.step(1000);
    EXPECT_EQ(heard(), "");
    assets[0]->complete();
    for (int i : {1, 2})
        assets[std::size_t(i)]->setLoadedPerc(0.5);
    // One finished asset and two halves make 2 of 3, which is shown as 67%.
    EXPECT_EQ(screen->part<TextField>("percTxt").text(), "67%");
    assets[1]->complete();
    EXPECT_EQ(heard(), "");
    assets[2]->complete();
    EXPECT_EQ(heard(), "scene ");
    application.step(300);
    EXPECT_EQ(heard(), "seen ");
}

TEST_F(TransitionTest, StopsWatchingTheArtOnceItHasCome) {
    ServerExtension::DISPATCHER().on(ServerEvent::CLOSE, hub.get(), [this] { log += "closed "; });
    const Ref<Slow> animation = make<Slow>();
    auto screen = show({animation});
    application.step(1000);
    animation->complete();
    // Neither this late change nor the 31 seconds after it may log anything more: no second
    // "scene" and no "closed".
    animation->dispatchEvent(Event::CHANGE);
    application.step(31000);
    EXPECT_EQ(heard(), "scene seen ");
}

TEST_F(TransitionTest, ArtThatNeverComesKeepsNobodyOut) {
    ServerExtension::DISPATCHER().on(ServerEvent::CLOSE, hub.get(), [this] { log += "closed "; });
    const Ref<Slow> silent = make<Slow>();
    auto screen = show({silent});
    application.step(25000);
    // Progress starts the wait anew: 50 seconds in all pass quietly, as only 25 of them follow
    // this call. Ten more make 35 without news, and the scene changes anyway.
    silent->setLoadedPerc(0.5);
    application.step(25000);
    EXPECT_EQ(heard(), "");
    application.step(10000);
    EXPECT_EQ(heard(), "scene seen ");
    silent->complete();
    application.step(1000);
    EXPECT_EQ(heard(), "");
}

TEST_F(TransitionTest, AChangeWithLateArtIsNotOvertaken) {
    const Ref<Slow> late = make<Slow>();
    DialogManager::showTransition(make<TransitionScreen>(
        TransitionScreen::Options{.owner = hub.get(), .onToggle = [this] { log += "hall "; }, .assets = {late}}));
    show();
    application.step(1000);
    late->complete();
    application.step(1000);
    EXPECT_EQ(heard(), "hall scene covered ");
}

TEST_F(TransitionTest, ACutTransitionStillChangesTheSceneForWhoeverIsThere) {
    auto first = show({make<Slow>()});
    application.step(1000);
    DialogManager::clearDialogs({});
    EXPECT_EQ(heard(), "scene seen ");
    auto second = show();
    // Both callbacks belong to the hub, so neither is heard after this, yet the screen itself
    // still goes away.
    cancelCallbacks(hub.get());
    application.step(1000);
    EXPECT_EQ(heard(), "");
    EXPECT_FALSE(DialogManager::hasPopup());
}

}  // namespace
