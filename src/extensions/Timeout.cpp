#include "extensions/Timeout.h"

#include "extensions/ServerExtension.h"

void Timeout::start(std::function<void()> giveUp) {
    stop();
    _patience = make<Patience>(ServerExtension::TIMEOUT_MILLISECONDS / 1000);
    _patience->on(
        Timer::TIMER_COMPLETE, &ServerExtension::client(),
        giveUp ? std::move(giveUp) : [] { ServerExtension::disconnect(); });
    _patience->start();
}

void Timeout::stop() {
    if (_patience)
        _patience->stop();
}
