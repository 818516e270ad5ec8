/*
 * Leads to fishing, its shop and its contest, and claims the daily gift. A timer redraws the time
 * left in the day every second and asks for the gift when a new day has come. The tutorial check
 * runs once the window has scrolled in and puts the gift before the hints. Both ways of
 * travelling, by play and by the travel button, end in travel, which closes the window.
 */
#include "ui/fishing/FishingWindow.h"

#include "events/tween/TweenEvent.h"
#include "hub/Scenes.h"
#include "model/date/ServerClock.h"
#include "model/instance/InstanceBook.h"
#include "model/instance/InstanceObjectRef.h"
#include "model/language/LanguageLink.h"
#include "model/tutorial/TutorialState.h"
#include "model/utility/Times.h"
#include "ui/daily/DailyActions.h"
#include "ui/dialog/DialogManager.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/instance/EnterInstance.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceMovement.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/FillBar.h"

namespace {

// False also when no room is shown, so the travel button then offers to enter.
bool atTheShore() {
    const Instance* room = scenes()->shownRoom();
    return room && room->instanceRef->type == InstanceRef::INSTANCE_TYPE_FISHING;
}

}  // namespace

FishingWindow::FishingWindow() : GameSpriteWindow("fishing/FishingWindow") {
    listenForClose();
    showText("travelBtn", atTheShore() ? lang::UI_EXIT() : lang::UI_ENTER());
    onPress("playBtn", &FishingWindow::play);
    onPress("travelBtn",
            [this] { travel(atTheShore() ? InstanceRef::INSTANCE_TYPE_TOWN : InstanceRef::INSTANCE_TYPE_FISHING); });
    onPress("eventsBtn", [this] { showFishingEventWindow(this); });
    onPress("shopBtn", [this] { showFishingShop(this); });
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &FishingWindow::checkTutorial);
    _timer->addEventListener(Timer::TIMER, this, &FishingWindow::onSecond);
    _timer->start();
    FishingWindow::update();
}

void FishingWindow::update() {
    const double milliseconds = double(ServerClock::getMillisecondsTillDayEnds());
    // The bar shows the share of the day that is left: with 6 hours to go, 21,600,000 of
    // 86,400,000 milliseconds fill a quarter.
    fillBar(timer.part<Clip>("timeBar"), milliseconds / Util::DAY_MILLISECONDS);
    timer.part<TextField>("timeTxt").setText(Util::timeFormatClean(milliseconds / 1000));
}

void FishingWindow::onSecond() {
    // _giftAsked is empty at first and so differs from any day. The claim waits while the window
    // is moving, off the stage or behind a loading dialog, and the next tick tries again.
    if (_giftAsked != ServerClock::today() && stage() && !scrollingIn() && !scrollingOut() &&
        !DialogManager::isLoading())
        claimGift();
    update();
}

bool FishingWindow::claimGift() {
    const bool claims = doDailyFishingRewardCheck();
    // The day is noted only when a claim has begun.
    if (claims)
        _giftAsked = ServerClock::today();
    return claims;
}

void FishingWindow::checkTutorial() {
    if (Tutorial::hasPopup() || !stage() || scrollingOut())
        return;
    Tutorial::setState(Tutorial::FISHING_BUTTON);
    checkTutorialChanges();
    if (claimGift())
        return;
    // The first hint calls checkTutorial again when it is done, which then moves on to the second.
    if (!Tutorial::showStep(
            Tutorial::FISHING_BAIT,
            {.object = &timer, .arrow = Tutorial::UP, .owner = this, .func = [this] { checkTutorial(); }}))
        Tutorial::showStep(Tutorial::FISHING_TRAVEL,
                           {.object = &part<DisplayObject>("playBtn"), .arrow = Tutorial::DOWN});
}

void FishingWindow::play() {
    constexpr int SPOT = InstanceObjectRef::OBJECT_TYPE_FISHING_MODE;
    // Keeps the window alive to the end of the method, since the move may take it off the stage
    // and stage() is asked afterwards.
    const Ref<FishingWindow> keep(this);
    if (atTheShore()) {
        if (scenes()->shownRoom()->movement->moveToObjectRefType(SPOT, InstanceMovement::CLOSEST) && stage())
            scrollOut();
    } else if (scenes()->shownRoom()) {
        // The spot is set before the journey, because travel starts it at once.
        scenes()->setAutoTravelType(SPOT);
        travel(InstanceRef::INSTANCE_TYPE_FISHING);
    }
}

void FishingWindow::travel(int instanceType) {
    // With no room to leave, nothing happens and the window stays open.
    if (!scenes()->shownRoom())
        return;
    doEnterInstance(InstanceBook::getFirstInstanceByType(instanceType), false);
    scrollOut();
}
