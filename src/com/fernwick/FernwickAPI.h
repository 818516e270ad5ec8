// The entry of the publisher's SDK. It runs on the first back-end that fits: the publisher's native library, a
// standalone one for installed desktop programs, or the portal's script interface. Listen to it for APIEvents.
#pragma once

#include <memory>

#include "com/fernwick/APIEvent.h"
#include "com/fernwick/Analytics.h"
#include "com/fernwick/Facades.h"
#include "com/fernwick/Host.h"
#include "com/fernwick/Settings.h"

namespace fernwick {

inline constexpr const char* SDK_VERSION = "2.0.5";

// The SDK's own platform codes, which are not the game's.
enum class PlatformType { WEB, IOS, ANDROID, OSX, WINDOWS, LINUX };

// What a back-end provides. All are null until it has created them.
struct Facades {
    std::unique_ptr<Services> services;
    std::unique_ptr<Mobile> mobile;
    std::unique_ptr<Stats> stats;
    std::unique_ptr<Mtx> mtx;
    Ref<Analytics> analytics;
    std::unique_ptr<Debug> debug;
    // Web back-end only.
    Ref<PortalAPI> webAPI;
};

class FernwickAPI : public EventDispatcher {
public:
    static Settings& settings();
    // Builds the one instance at the first call. Options in `apiSettings` that are not null override the settings.
    static FernwickAPI& initialize(const Host& host, int gameId, const std::string& apiKey, const Json& apiSettings);
    static FernwickAPI& initialize(const Host& host, int gameId, const std::string& apiKey);
    // Forgets the instance and the settings, for a new start.
    static void reset();

    PlatformType platform() const { return _platform; }
    // On the web back-end these are null until FERNWICK_EVENT_READY.
    Services* services() const { return _facades.services.get(); }
    Mobile* mobile() const { return _facades.mobile.get(); }
    Stats* stats() const { return _facades.stats.get(); }
    Mtx* mtx() const { return _facades.mtx.get(); }
    Analytics* analytics() const { return _facades.analytics.get(); }
    Debug* debug() const { return _facades.debug.get(); }
    PortalAPI* webAPI() const { return _facades.webAPI.get(); }

    // The rest is for the back-ends.
    explicit FernwickAPI(Host host);
    const Host& host() const { return _host; }
    void setFacades(Facades facades) { _facades = std::move(facades); }
    // Raises an APIEvent with an empty bundle.
    void fireAPIEvent(const std::string& name);
    // Raises READY, USER_CHANGED and GAME_AUTH_CHANGED, in this order.
    void fireReady();

private:
    const Host _host;
    const PlatformType _platform;
    Facades _facades;
};

// Each starts a back-end. The native one returns false when its library is not packaged.
bool startNative(FernwickAPI& api, int gameId, const std::string& apiKey, const Json& options);
void startStandalone(FernwickAPI& api, int gameId, const Json& options);
void startWeb(FernwickAPI& api, int gameId, const Json& options);

}  // namespace fernwick
