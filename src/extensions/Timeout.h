// The time limit of one wait for the server or for a download. If it runs out, the connection ends, unless the game can
// do without what is awaited.
// Whoever waits has a Timeout of its own as a member, so that no unrelated message or wait can stop it.
#pragma once

#include "runtime/time/Patience.h"

class Timeout {
public:
    // Starts from the full length, also while it is running. It holds for the present connection only. `giveUp` is
    // called in place of the disconnect.
    void start(std::function<void()> giveUp = {});
    void stop();
    bool running() const { return _patience && _patience->running(); }

private:
    Ref<Patience> _patience;
};
