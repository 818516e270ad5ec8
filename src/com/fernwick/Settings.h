// The options of the publisher's SDK. The game fills FernwickAPI::settings() before it calls initialize().
#pragma once

#include <map>
#include <optional>
#include <vector>

#include "com/Json.h"
#include "com/fernwick/standalone/ISteamAdapter.h"

namespace fernwick {

inline constexpr const char* AUTO_ANALYTICS_MODE_ENABLE_ALL = "ENABLE_ALL";
inline constexpr const char* AUTO_ANALYTICS_MODE_DISABLE_ALL = "DISABLE_ALL";
inline constexpr const char* AUTO_ANALYTICS_MODE_CLOUD = "CLOUD";

// The keys of adjustEventTokenMap.
inline constexpr const char* ADJUST_SALE = "sale";
inline constexpr const char* ADJUST_SESSION = "session";
inline constexpr const char* ADJUST_INSTALL = "install";

// The option keys that the SDK reads itself.
inline constexpr const char* FERNWICK_OPTION_AUTO_ANALYTICS_MODE = "auto_analytics_mode";
inline constexpr const char* FERNWICK_OPTION_MESSAGING_APP_ID = "messaging_app_id";
inline constexpr const char* FERNWICK_OPTION_MESSAGING_API_KEY = "messaging_api_key";
inline constexpr const char* FERNWICK_OPTION_BUNDLE_ID = "bundle_id";
inline constexpr const char* FERNWICK_OPTION_APP_VERSION = "app_version";
inline constexpr const char* FERNWICK_ADJUST_PREFIX = "adjust.";
inline constexpr const char* FERNWICK_MESSAGING_PREFIX = "messaging.";

struct Settings {
    // For a page that is not the portal's own. Empty texts take their defaults.
    struct ExternalApi {
        std::string url = {}, clientVersion = {}, platform = {};
    };

    // The option record that the back-ends are given.
    Json values() const;

    bool enabled = true, debug = true;
    std::string apiDomain = "m.fernwick.example";
    bool showSystemUi = false, allowImmersiveMode = false;
    bool manageSharedCache = true, manageLifecycle = true;
    std::string bundleID, appVersion, appleId;

    std::string keenProjectId, keenWriteKey;
    std::string autoAnalyticsMode = AUTO_ANALYTICS_MODE_ENABLE_ALL, autoAnalyticsFilter;
    bool deferAnalytics = false;

    int messagingAppId = 0;
    std::string messagingApiKey;
    std::map<std::string, std::string> messagingConfig;

    std::string adjustAppToken, adjustEnvironment;
    std::map<std::string, std::string> adjustEventTokenMap;

    // The publisher's panel. Its orientation is "portrait", "portraitSensor", "landscape" or "landscapeSensor".
    bool persistentWebView = true, guildChat = false;
    std::string panelOrientationOverride, supportedPanelEvents, panelTransitionOverride;

    // The portal's script interface is taken only from these domains and their subdomains.
    std::vector<std::string> portalHosts = {"fernwick.example"};
    std::string portalApiUrl = "https://api.fernwick.example/portal";
    std::string externalApiUrl = "https://api.fernwick.example/external";
    std::optional<ExternalApi> externalApi;

    // Not owned: it must outlive the SDK.
    ISteamAdapter* steamAdapter = nullptr;
};

// Whether `address` is an HTTPS address on `domain` or one of its subdomains.
bool isSecureAddressOn(std::string_view address, std::string_view domain);
bool isPortalAddress(std::string_view address);

}  // namespace fernwick
