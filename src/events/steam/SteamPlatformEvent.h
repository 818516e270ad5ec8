// What the Steam adapter reports of a purchase.
#pragma once

#include "runtime/base/Event.h"

class SteamPlatformEvent : public Event {
public:
    using Type = EventType<SteamPlatformEvent>;
    // The overlay has opened or closed.
    static constexpr Type OVERLAY_ACTIVATED{"OVERLAY_ACTIVATED"};
    // `success` tells whether the player has authorised the purchase.
    static constexpr Type MICRO_TXN_AUTH_RESPONSE{"MICRO_TXN_AUTH_RESPONSE"};

    explicit SteamPlatformEvent(Type type, bool success = true) : Event(type), success(success) {}

    const bool success;
};
