/*
 * Creates the single SDK object and picks its back-end. initialize merges the options, stores the
 * instance and then tries the native library, falling back to the standalone or web one. The
 * back-ends fill in the facades through setFacades and announce themselves with the fire methods.
 */
#include "com/fernwick/FernwickAPI.h"

#include <nlohmann/json.hpp>

#include "runtime/platform/Log.h"

namespace fernwick {

namespace {

// Never destroyed: objects may only be released while the runtime lives.
Ref<FernwickAPI>& instance() {
    static auto& api = *new Ref<FernwickAPI>;
    return api;
}

// The first mark found anywhere in the text decides, so "LNX 1,0" gives LINUX; a text without a
// mark counts as WEB.
PlatformType platformOf(const std::string& version) {
    static constexpr std::pair<const char*, PlatformType> MARKS[] = {
        {"IOS", PlatformType::IOS},     {"AND", PlatformType::ANDROID}, {"MAC", PlatformType::OSX},
        {"WIN", PlatformType::WINDOWS}, {"LNX", PlatformType::LINUX},
    };
    for (const auto& [mark, platform] : MARKS)
        if (version.find(mark) != version.npos)
            return platform;
    return PlatformType::WEB;
}

}  // namespace

FernwickAPI::FernwickAPI(Host host) : _host(std::move(host)), _platform(platformOf(_host.version)) {}

Settings& FernwickAPI::settings() {
    static Settings settings;
    return settings;
}

FernwickAPI& FernwickAPI::initialize(const Host& host, int gameId, const std::string& apiKey) {
    return initialize(host, gameId, apiKey, Json::object());
}

FernwickAPI& FernwickAPI::initialize(const Host& host, int gameId, const std::string& apiKey, const Json& apiSettings) {
    // Later calls return the existing instance and ignore their arguments; only reset() makes way
    // for a new one.
    if (instance())
        return *instance();
    // The settings are copied here, so changing them afterwards does not alter the options that
    // the back-end was given. A null in apiSettings leaves the setting as it is.
    Json options = settings().values();
    for (const auto& [key, value] : apiSettings.items())
        if (!value.is_null())
            options[key] = value;

    trace("Fernwick SDK on " + host.version);
    FernwickAPI& api = *(instance() = make<FernwickAPI>(host));
    if (startNative(api, gameId, apiKey, options))
        return api;
    if (host.installed)
        startStandalone(api, gameId, options);
    else
        startWeb(api, gameId, options);
    return api;
}

// The settings return to their defaults, so they must be filled again before the next initialize.
void FernwickAPI::reset() {
    instance() = nullptr;
    settings() = {};
}

void FernwickAPI::fireAPIEvent(const std::string& name) {
    dispatchEvent(APIEvent(name, Json::object()));
}

void FernwickAPI::fireReady() {
    for (const char* name : {FERNWICK_EVENT_READY, FERNWICK_EVENT_USER_CHANGED, FERNWICK_EVENT_GAME_AUTH_CHANGED})
        fireAPIEvent(name);
}

}  // namespace fernwick
