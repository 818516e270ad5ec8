// The phones' networks for rewarded videos and for the offer wall. These bases stand for missing kits.
#pragma once

#include <string>

#include "runtime/base/EventDispatcher.h"

class AdNetwork : public EventDispatcher {
public:
    static constexpr EventType<Event> INITIALISED{"initialised"};
    static constexpr EventType<Event> INITIALISATION_FAILED{"initialisationFailed"};
    static constexpr EventType<Event> AVAILABILITY_CHANGED{"availabilityChanged"};
    static constexpr EventType<Event> OPENED{"opened"};
    static constexpr EventType<Event> CLOSED{"closed"};
    static constexpr EventType<Event> SHOW_FAILED{"showFailed"};

    // Starts the network for rewarded videos only.
    virtual void init(const std::string& /*appKey*/) {}
    virtual void trackNetworkState() {}
    virtual void setUserID(const std::string&) {}
    virtual bool isRewardedVideoAvailable() const { return false; }
    virtual void showRewardedVideo() {}
};

class OfferwallNetwork : public Object {
public:
    virtual void showOfferwall() {}
};
