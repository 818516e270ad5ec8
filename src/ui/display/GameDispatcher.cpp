#include "ui/display/GameDispatcher.h"

#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "ui/dialog/DialogManager.h"

GameDispatcher::GameDispatcher(Stage* stage) : _stage(stage), _previous(RunClock::now()) {
    stage->addEventListener(Stage::ENTER_FRAME, this, &GameDispatcher::onEnterFrame);
    stage->addEventListener(Stage::ORIENTATION_CHANGE, this, &GameDispatcher::onOrientationChange);
}

void GameDispatcher::onEnterFrame() {
    std::int64_t now = RunClock::now();
    // At the stock rate game time is locked to frames: a slow device plays more slowly instead of skipping ahead.
    double timeDelta = 1, frameDelta = 1, rate = _stage->frameRate();
    if (rate != CLIP_RATE) {
        timeDelta = roundHalfUp(double(now - _previous) * rate / 1000 * 10) / 10;
        frameDelta = timeDelta * CLIP_RATE / rate;
    }
    _previous = now;
    dispatchEvent(GameEvent(GameEvent::FRAME_UPDATE, timeDelta, frameDelta));
}

// Only phones are turned in the hand.
void GameDispatcher::onOrientationChange() {
    if (!AppInfo::isMobile())
        return;
    dispatchEvent(GameEvent(GameEvent::ORIENTATION_UPDATE));
    DialogManager::repositionUI();
}
