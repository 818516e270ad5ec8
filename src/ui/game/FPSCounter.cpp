/*
 * Counts frame updates and turns them into a rate about once a second, while the object count is
 * renewed with every frame. The stage's nominal rate stands in until the first measurement.
 */
#include "ui/game/FPSCounter.h"

#include <fmt/format.h>

#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace {

constexpr int REFRESH_MILLISECONDS = 1000;

}  // namespace

FPSCounter::FPSCounter() : DebugText(16, {5, 4, 4}) {
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &FPSCounter::onFrame);
    show(Screen::STAGE().frameRate());
    _objects->setY(height());
    addChildAt(_objects.get(), 0);
}

void FPSCounter::onFrame() {
    _objects->setText(std::to_string(Util::getDrawCount(&Screen::STAGE())));
    const std::int64_t now = RunClock::now();
    // The first frame only starts the clock, since no interval ends with it.
    if (!_last)
        _last = now;
    else
        ++_ticks;
    if (now - *_last < REFRESH_MILLISECONDS)
        return;
    // Divides by the time that really passed: 60 frames in 1005 milliseconds give 59.7.
    show(1000.0 * _ticks / double(now - *_last));
    _ticks = 0;
    _last = now;
}

void FPSCounter::show(double rate) {
    setText(fmt::format("{:.1f} FPS", rate));
}
