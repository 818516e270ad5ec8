#include "ui/game/FPSCounter.h"

#include <fmt/format.h>

#include "Main.h"
#include "model/utility/GameDispatcher.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"

namespace {

constexpr int REFRESH_MILLISECONDS = 1000;

}  // namespace

FPSCounter::FPSCounter() : DebugText(16), _last(RunClock::now()) {
    Main::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &FPSCounter::onFrame);
    show(Main::STAGE().frameRate());
}

void FPSCounter::onFrame() {
    ++_ticks;
    const std::int64_t elapsed = RunClock::now() - _last;
    if (elapsed < REFRESH_MILLISECONDS)
        return;
    show(1000.0 * _ticks / double(elapsed));
    _ticks = 0;
    _last += elapsed;
}

void FPSCounter::show(double rate) {
    setText(fmt::format("{:.1f} FPS", rate));
}
