#include "extensions/Timeout.h"

#include "extensions/ServerExtension.h"

// In beats, since a sleeping device misses all but one: an answer has its time after the wake-up, too.
static constexpr int BEAT = 1000;

void Timeout::start() {
    stop();
    _timer = make<Timer>(BEAT, ServerExtension::TIMEOUT_MILLISECONDS / BEAT);
    _timer->on(Timer::TIMER_COMPLETE, &ServerExtension::client(), [] { ServerExtension::disconnect(); });
    _timer->start();
}

void Timeout::stop() {
    if (_timer)
        _timer->stop();
}
