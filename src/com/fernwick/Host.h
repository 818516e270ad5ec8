// What the SDK needs of the program that it runs in.
#pragma once

#include "com/NativeContext.h"
#include "com/fernwick/standalone/AnalyticsLibrary.h"
#include "com/fernwick/web/PortalAPI.h"

namespace fernwick {

struct Host {
    // Names the system by "IOS", "AND", "MAC", "WIN" or "LNX".
    std::string version = {};
    std::string architecture = {};
    // Whether the program is an installed application and not part of a web page.
    bool installed = false;
    // Sends Stage::ACTIVATE.
    Weak<EventDispatcher> stage = {};

    // The outside libraries of the three back-ends.
    NativeContextFactory nativeExtensions = {};
    Ref<AnalyticsLibrary> analyticsLibrary = make<AnalyticsLibrary>();
    Ref<PortalPage> page = make<PortalPage>();

    // For trying the game out: the address, ending in "/", of a server that stands in for the publisher's web service.
    std::string localService = {};
};

}  // namespace fernwick
