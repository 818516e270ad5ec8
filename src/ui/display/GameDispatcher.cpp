#include "ui/display/GameDispatcher.h"

#include <algorithm>

#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "ui/dialog/DialogManager.h"

namespace {

// After a longer pause, as when the device has slept, the game goes on where it was.
constexpr std::int64_t LONGEST_FRAME_MILLISECONDS = 1000;

}  // namespace

GameDispatcher::GameDispatcher(Stage* stage) : _stage(stage), _previous(RunClock::now()) {
    stage->addEventListener(Stage::ENTER_FRAME, this, &GameDispatcher::onEnterFrame);
    stage->addEventListener(Stage::ORIENTATION_CHANGE, this, &GameDispatcher::onOrientationChange);
}

void GameDispatcher::onEnterFrame() {
    std::int64_t now = RunClock::now();
    // At the stock rate game time is locked to frames: a slow device plays more slowly instead of skipping ahead.
    double timeDelta = 1, frameDelta = 1, rate = _stage->frameRate();
    if (rate != CLIP_RATE) {
        const double passed = double(std::min(now - _previous, LONGEST_FRAME_MILLISECONDS));
        timeDelta = roundHalfUp(passed * rate / 1000 * 10) / 10;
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
