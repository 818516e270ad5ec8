#include "extensions/Timeout.h"

#include "extensions/ServerExtension.h"

void Timeout::start() {
    stop();
    _timer = make<Timer>(ServerExtension::TIMEOUT_MILLISECONDS, 1);
    _timer->on(Timer::TIMER, &ServerExtension::client(), [] { ServerExtension::disconnect(); });
    _timer->start();
}

void Timeout::stop() {
    if (_timer)
        _timer->stop();
}
