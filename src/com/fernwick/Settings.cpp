/*
 * Builds the option record for the back-ends and decides which web addresses belong to the portal.
 * The record is a snapshot, whereas the address check reads the current settings at each call.
 */
#include "com/fernwick/Settings.h"

#include <nlohmann/json.hpp>

#include "com/fernwick/FernwickAPI.h"

namespace fernwick {

Json Settings::values() const {
    // Stays null without an external API, so the "external_api" key is present either way.
    Json external;
    if (externalApi)
        external = {{"url", externalApi->url},
                    {"client_version", externalApi->clientVersion},
                    {"platform", externalApi->platform}};
    // The Steam adapter appears only as a marker, an empty object or null; its pointer has to be
    // taken from the settings.
    Json options = {{"enabled", enabled},
                    {"domain", apiDomain},
                    {"debug", debug},
                    {"show_system_ui", showSystemUi},
                    {"allow_immersive_mode", allowImmersiveMode},
                    {"keen_product_id", keenProjectId},
                    {"keen_write_key", keenWriteKey},
                    {FERNWICK_OPTION_AUTO_ANALYTICS_MODE, autoAnalyticsMode},
                    {"auto_analytics_filter", autoAnalyticsFilter},
                    {"manage_shared_cache", manageSharedCache},
                    {FERNWICK_OPTION_MESSAGING_APP_ID, messagingAppId},
                    {FERNWICK_OPTION_MESSAGING_API_KEY, messagingApiKey},
                    {"defer_analytics", deferAnalytics},
                    {"manage_lifecycle", manageLifecycle},
                    {"adjust.app_token", adjustAppToken},
                    {"adjust.environment", adjustEnvironment},
                    {"persistent_webview", persistentWebView},
                    {"guild_chat", guildChat},
                    {"panel_orientation_override", panelOrientationOverride},
                    {"supported_panel_events", supportedPanelEvents},
                    {"default_panel_transition", panelTransitionOverride},
                    {"external_api", external},
                    {FERNWICK_OPTION_BUNDLE_ID, bundleID},
                    {FERNWICK_OPTION_APP_VERSION, appVersion},
                    {"steam_adapter", steamAdapter ? Json::object() : Json()}};
    // The map entries get their prefix here, so an event token named "sale" becomes "adjust.sale".
    // They are written last and replace an option of the same full name.
    for (const auto& [name, value] : messagingConfig)
        options[FERNWICK_MESSAGING_PREFIX + name] = value;
    for (const auto& [name, token] : adjustEventTokenMap)
        options[FERNWICK_ADJUST_PREFIX + name] = token;
    return options;
}

bool isSecureAddressOn(std::string_view address, std::string_view domain) {
    constexpr std::string_view SCHEME = "https://";
    // An empty domain must be refused, or it would equal the empty host of an address that has
    // nothing after the scheme.
    if (!address.starts_with(SCHEME) || domain.empty())
        return false;
    address.remove_prefix(SCHEME.size());
    // Only the part before the path, query or fragment counts, so a domain named later in the
    // address cannot match. Capitals are not in the list below, so a host written with them is
    // refused.
    const std::string_view authority = address.substr(0, address.find_first_of("/?#"));
    // This also rules out a user name in front of another host.
    if (authority.find_first_not_of("abcdefghijklmnopqrstuvwxyz0123456789.-:") != authority.npos)
        return false;
    const std::string_view host = authority.substr(0, authority.find(':'));
    // The added dot makes the match end at a label: for the domain "b.c", the authority
    // "a.b.c:443" gives the host "a.b.c" and passes, but "xb.c" does not.
    return host == domain || host.ends_with("." + std::string(domain));
}

// With no portal hosts set, no address passes.
bool isPortalAddress(std::string_view address) {
    return std::ranges::any_of(FernwickAPI::settings().portalHosts,
                               [&](const std::string& domain) { return isSecureAddressOn(address, domain); });
}

}  // namespace fernwick
