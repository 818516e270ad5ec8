#include "model/platform/Services.h"

#include "com/fernwick/FernwickAPI.h"
#include "model/platform/AppInfo.h"
#include "runtime/platform/Log.h"
#include "ui/platform/local/LocalServices.h"

Services& services() {
    // Never destroyed: objects may still use them during static destruction.
    static Services& all = *new Services;
    return all;
}

void resetServices() {
    fernwick::FernwickAPI::reset();
    services() = AppInfo::live() ? Services() : localServices(AppInfo::platform());
    // Comes last, because findExtension() looks into the services that were just put in place.
    AndroidIAB::reset(findExtension);
}

Ref<NativeContext> findExtension(const std::string& id) {
    const auto found = services().extensions.find(id);
    return found == services().extensions.end() ? nullptr : found->second;
}

void guardKit(const std::function<void()>& call) {
    try {
        call();
    } catch (const std::exception& failure) {
        // Only exceptions derived from std::exception are caught. What the call changed before it
        // failed stays changed.
        trace(std::string("A platform kit has failed: ") + failure.what());
    }
}
