// The time limit of one wait for the server or for a download. If it runs out, the connection ends.
// Whoever waits has a Timeout of its own as a member, so that no unrelated message or wait can stop it.
#pragma once

#include "runtime/time/Timer.h"

class Timeout {
public:
    // Starts from the full length, also while it is running. It holds for the present connection only.
    void start();
    void stop();
    bool running() const { return _timer && _timer->running(); }

private:
    Ref<Timer> _timer;
};
