// The kits of this machine, with which the game can be tried out as on any platform.
//
//   local<LocalMobileKit>(services().mobileKit).scheduled
#pragma once

#include "model/platform/Services.h"
#include "ui/platform/local/LocalChannel.h"
#include "ui/platform/local/LocalPhoneKits.h"
#include "ui/platform/local/LocalPortal.h"
#include "ui/platform/local/LocalSteamworks.h"

// The local forms of the kits that a platform has.
Services localServices(int platform);

// Returns a kit as its local form. Throws if it is not one.
template <class Local, class Kit>
Local& local(const Ref<Kit>& kit) {
    return dynamic_cast<Local&>(*kit);
}
