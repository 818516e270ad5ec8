// Adverts that players watch for a reward.
#pragma once

#include "runtime/base/EventDispatcher.h"

// Sends Event::CHANGE when an advert has become ready, or is no longer.
class AdService : public EventDispatcher {
public:
    virtual bool ready() const { return false; }
    // Looks for other adverts.
    virtual void prepare() {}
};
