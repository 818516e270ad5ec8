/*
 * Runs the catching game from the first frame to the one message that reports its result. Each
 * frame moves the bar, then update() looks up the zone under the fish and keeps its id in
 * _chanceID. A press outside the bar or the end of the timer reports -1 at once. A press on a zone
 * locks the offset and starts the fish's final run, whose end reports the id. All of these ways
 * meet in doCatchSend().
 */
#include "ui/fishing/InstanceFishingCatchingScreen.h"

#include "model/fishing/FishingBook.h"
#include "model/utility/Markup.h"
#include "model/utility/Random.h"
#include "model/utility/Saturated.h"
#include "ui/battle/BattleText.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/fishing/InstanceFishingCatchingBar.h"
#include "ui/fishing/InstanceFishingCatchingFish.h"
#include "ui/fishing/InstanceFishingInterface.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/TimeBar.h"

// track is declared before bar and fish and so is initialised first; both need its width.
InstanceFishingCatchingScreen::InstanceFishingCatchingScreen(InstanceFishingInterface& controller,
                                                             const Ref<FishingItemRef>& itemRef,
                                                             const GameModifiers& modifiers)
    : InstanceFishingScreen(controller,
                            {"fishing/InstanceFishingCatchingScreen", "catchBtn", Tutorial::FISHING_CATCHING, 180}),
      bar(*track.addChild(
          make<InstanceFishingCatchingBar>(*itemRef->barRef, itemRef->getWidth(modifiers), track.box().width))),
      fish(*track.addChild(make<InstanceFishingCatchingFish>(itemRef, track.box().width))),
      timer(place("placeholderTime", make<TimeBar>())) {
    const Rectangle water = track.box();
    // Bar and fish start mirrored about the middle. With a width of 400 and a start of 60, the bar
    // stands at 260 and the fish at 140.
    const int reach = int(water.width / 4), start = Util::randomInt(-reach, reach);
    bar.setX(water.width / 2 + start);
    fish.setPosition(water.width / 2 - start, water.height / 2);
    fish.on(Event::COMPLETE, this, [this] { doCatchSend(_chanceID); });
    timer.on(Event::COMPLETE, this, [this] { doCatchSend(-1); });
    timer.setTimer(Util::saturated(itemRef->time));
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &InstanceFishingCatchingScreen::onFrame);
}

void InstanceFishingCatchingScreen::created() {
    InstanceFishingScreen::created();
    fish.startMovement();
    update();
}

int InstanceFishingCatchingScreen::offset() const {
    // Once locked, the offset no longer depends on the positions, so update() finds the same zone
    // throughout the final run.
    return _locked.value_or(int(fish.x() - bar.x()));
}

void InstanceFishingCatchingScreen::onFrame(const GameEvent& event) {
    if (_locked)
        bar.setX(fish.x() - *_locked);
    else
        bar.slide(event.frameDelta);
    update();
}

void InstanceFishingCatchingScreen::update() {
    const FishingBarChanceRef* zone = bar.pointAt(offset());
    _chanceID = zone ? zone->id : -1;
    showText("percTxt", (zone ? zone->getPercString() : Util::colorString("0", BattleText::COLOR_RED)) + "%");
}

void InstanceFishingCatchingScreen::act() {
    // The zone is looked up again at the press, because _chanceID dates from the last update and
    // the fish or the bar may have moved since.
    update();
    if (_chanceID < 0)
        return doCatchSend(-1);
    setReady(false);
    // A timer left running could report -1 during the final run, although the zone was hit.
    timer.stopTimer();
    // offset() still gives the live distance here, as _locked is empty until this assignment.
    _locked = offset();
    fish.startCapture();
}

// Runs after a result and again from remove(), so each step has to bear being repeated.
void InstanceFishingCatchingScreen::stop() {
    Screen::DISPATCHER().off(GameEvent::FRAME_UPDATE, this);
    timer.stopTimer();
    fish.stopMovement();
}

void InstanceFishingCatchingScreen::doCatchSend(int chanceID) {
    Tutorial::clear();
    setReady(false);
    stop();
    controller.doCatchSend(chanceID);
}

void InstanceFishingCatchingScreen::remove() {
    stop();
    InstanceFishingScreen::remove();
}
