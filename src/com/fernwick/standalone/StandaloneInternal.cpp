#include "com/fernwick/standalone/StandaloneInternal.h"

#include "runtime/platform/Application.h"
#include "runtime/platform/Log.h"
#include "runtime/text/Hex.h"

namespace fernwick {

namespace {

std::string percentEncoded(const std::string& text) {
    std::string encoded;
    for (const unsigned char byte : text) {
        const bool plain = byte < 0x80 && (std::isalnum(byte) || byte == '-' || byte == '_' || byte == '.');
        encoded += plain ? std::string(1, char(byte)) : fmt::format("%{:02X}", byte);
    }
    return encoded;
}

}  // namespace

StandaloneInternal::StandaloneInternal(FernwickAPI& api, int gameId, Json options)
    : _api(api),
      _gameID(gameId),
      _options(std::move(options)),
      _activeUser(make<ActiveUser>(*this)) {}

void StandaloneInternal::created() {
    if (EventDispatcher* stage = _api.host().stage.get())
        stage->addEventListener(Stage::ACTIVATE, this, &StandaloneInternal::authenticate);
    authenticate();
    addEventListener(InternalEvent::INTERNAL_EVENT, this, &StandaloneInternal::onInternalEvent);
}

std::string StandaloneInternal::getFernwickURL(const std::string& path, const std::string& subdomain) const {
    if (const std::string& local = _api.host().localService; !local.empty())
        return local + subdomain + path;
    std::string host = getApiHost();
    if (!subdomain.empty())
        host.replace(0, host.find('.'), subdomain);
    return "https://" + host + path;
}

bool StandaloneInternal::isServiceAddress(const std::string& address) const {
    if (const std::string& local = _api.host().localService; !local.empty() && address.starts_with(local))
        return true;
    // The hosts of the service differ in their first label. A domain of only two labels is taken whole.
    const std::string domain = getApiHost();
    const bool hasSubdomain = std::ranges::count(domain, '.') >= 2;
    return isSecureAddressOn(address, hasSubdomain ? domain.substr(domain.find('.') + 1) : domain);
}

void StandaloneInternal::openSteamPage() {
    ISteamAdapter* steam = FernwickAPI::settings().steamAdapter;
    if (!steam)
        return trace("No steam adapter. unable to authenticate and open Fernwick window");
    requestTicket(*steam, [this, steam](const std::string& ticket) {
        Application::current().openAddress(fmt::format("{}?game_id={}&auth_ticket={}&persona={}",
                                                       getFernwickURL("/steam"), _gameID, ticket,
                                                       percentEncoded(steam->personaName())));
    });
}

std::string StandaloneInternal::getAnalyticsMode() const {
    static constexpr std::pair<const char*, const char*> MODES[] = {{AUTO_ANALYTICS_MODE_ENABLE_ALL, "all"},
                                                                    {AUTO_ANALYTICS_MODE_CLOUD, "cloud"},
                                                                    {AUTO_ANALYTICS_MODE_DISABLE_ALL, "none"}};
    for (const auto& [setting, mode] : MODES)
        if (FernwickAPI::settings().autoAnalyticsMode == setting)
            return mode;
    return {};
}

Json StandaloneInternal::getExternalConfigValue(const std::string& name, const Json& standard) const {
    if (name != FERNWICK_OPTION_MESSAGING_APP_ID && name != FERNWICK_OPTION_MESSAGING_API_KEY)
        return standard;
    const Json& value = jsonMember(_options, name);
    return asText(value).empty() && asNumber(value) == 0 ? standard : value;
}

void StandaloneInternal::authenticate() {
    ISteamAdapter* steam = FernwickAPI::settings().steamAdapter;
    if (!steam)
        return warn("No Steam Adapter. Unable to authenticate.");
    requestTicket(
        *steam, [this, steam](const std::string& ticket) { _activeUser->authenticateSteam(steam->steamID(), ticket); });
}

void StandaloneInternal::requestTicket(ISteamAdapter& steam, std::function<void(const std::string&)> use) {
    steam.getAuthSessionTicket(this, [use = std::move(use)](const std::string& ticket) {
        if (!ticket.empty())
            use(Util::bytesToHex(ticket));
    });
}

void StandaloneInternal::onInternalEvent(const InternalEvent& event) {
    const bool deferred = FernwickAPI::settings().deferAnalytics;
    if (event.name != (deferred ? InternalEvent::ACTIVE_USER_INITIALIZED : InternalEvent::ANALYTICS_INITIALIZED))
        return;
    trace("FernwickAPI is ready!");
    _api.fireReady();
}

}  // namespace fernwick
