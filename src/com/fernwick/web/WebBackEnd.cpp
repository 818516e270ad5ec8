// The web back-end: its facades talk to the portal's script interface, and exist once the page has provided that.

#include <nlohmann/json.hpp>

#include "com/fernwick/FernwickAPI.h"
#include "runtime/platform/Log.h"

namespace fernwick {

namespace {

// Passes account queries straight to the portal, so nothing is cached here and a changed login
// shows at the next call.
class WebServices : public Services {
public:
    // The listener is registered with the API as its owner and captures only the API, not this
    // facade. A login fires the user event first, then the one for game authentication.
    WebServices(FernwickAPI& api, PortalServices& portal) : _portal(portal) {
        portal.on(PortalServices::LOGIN, &api, [&api] {
            api.fireAPIEvent(FERNWICK_EVENT_USER_CHANGED);
            api.fireAPIEvent(FERNWICK_EVENT_GAME_AUTH_CHANGED);
        });
    }

    std::string getUsername() const override { return _portal.getUsername(); }
    std::string getGameAuthToken() const override { return _portal.getGameAuthToken(); }
    // A guest reads as 0 whatever id the portal holds for it, so callers can test for 0. Name and
    // token are passed on for guests too.
    std::int64_t getUserId() const override { return _portal.isGuest() ? 0 : _portal.getUserId(); }

private:
    PortalServices& _portal;
};

class WebStats : public Stats {
public:
    explicit WebStats(PortalStats& portal) : _portal(portal) {}

    void submit(const std::string& name, double value) override { _portal.submit(name, value); }

private:
    PortalStats& _portal;
};

class WebMtx : public Mtx {
public:
    // Item queries are answered from `_items`, the last list that arrived, so hasItem() is false
    // for everything until a requested list has come in.
    WebMtx(FernwickAPI& api, PortalMtx& portal) : _api(api), _portal(portal) {}

    void requestUserItemList() override {
        // The callback captures `this` although the API is the owner, so this facade must still
        // exist when the answer comes.
        _portal.requestUserItemList(&_api, [this](const Json& result) { onItemList(result); });
    }
    bool hasItem(const std::string& identifier) const override { return _items.contains(identifier); }

private:
    void onItemList(const Json& result) {
        // A failed answer keeps the earlier list and fires no event.
        if (!asFlag(jsonMember(result, "success")))
            return;
        // Emptied first, so that items missing from the new list disappear. The event follows the
        // filling, so its listeners already see the new items.
        _items.clear();
        for (const Json& entry : jsonMember(result, "data"))
            _items.insert(asText(jsonMember(entry, "identifier")));
        _api.fireAPIEvent(FERNWICK_EVENT_USER_INVENTORY);
    }

    FernwickAPI& _api;
    PortalMtx& _portal;
    std::set<std::string> _items;
};

struct WebAnalytics : LibraryAnalytics {
    using LibraryAnalytics::LibraryAnalytics;
};

// Dereferences `externalApi`, so it may be called only when that is set, which startWeb() checks.
Json externalConfiguration(int gameId, const Json& options) {
    const Settings::ExternalApi& external = *FernwickAPI::settings().externalApi;
    return {{"game_id", gameId},
            {"analytics_mode", jsonMember(options, FERNWICK_OPTION_AUTO_ANALYTICS_MODE)},
            {FERNWICK_OPTION_MESSAGING_APP_ID, jsonMember(options, FERNWICK_OPTION_MESSAGING_APP_ID)},
            {FERNWICK_OPTION_MESSAGING_API_KEY, jsonMember(options, FERNWICK_OPTION_MESSAGING_API_KEY)},
            {"client_version", external.clientVersion.empty() ? "0.0.0" : external.clientVersion},
            {"platform", external.platform.empty() ? "external" : external.platform}};
}

std::string moduleAddress(const PortalPage& page, bool external) {
    const Settings& settings = FernwickAPI::settings();
    const std::string wanted = external ? settings.externalApi->url : page.parameter("fernwick_api_path");
    // An address from the page or the settings is used only if it passes as a portal address;
    // otherwise the configured default is taken, which is not checked here.
    if (isPortalAddress(wanted))
        return wanted;
    return external ? settings.externalApiUrl : settings.portalApiUrl;
}

std::string assetsAddress(std::string address) {
    // Only the first "api" is replaced: "api/v2/api" becomes "assets/v2/api". An address without
    // one comes back unchanged.
    const std::size_t api = address.find("api");
    return api == address.npos ? address : address.replace(api, 3, "assets");
}

// `configuration` is null on the portal's own pages.
void connectPortal(FernwickAPI& api, const Ref<PortalAPI>& portal, const Json& configuration) {
    if (configuration.is_null())
        portal->services->connect();
    else
        portal->services->connectExternal(configuration);
    // The facades keep references into `portal`, which is handed over along with them as `webAPI`.
    api.setFacades({.services = std::make_unique<WebServices>(api, *portal->services),
                    .mobile = std::make_unique<Mobile>(),
                    .stats = std::make_unique<WebStats>(*portal->stats),
                    .mtx = std::make_unique<WebMtx>(api, *portal->mtx),
                    .analytics = make<WebAnalytics>(*portal->analytics),
                    .debug = std::make_unique<Debug>(),
                    .webAPI = portal});
    // Comes last, so that whoever waits for readiness finds the facades in place.
    api.fireReady();
}

}  // namespace

void startWeb(FernwickAPI& api, int gameId, const Json& options) {
    PortalPage& page = *api.host().page;
    // A page with a "fernwick" parameter counts as the portal's own, even if external settings
    // exist.
    const bool external = FernwickAPI::settings().externalApi && page.parameter("fernwick").empty();
    const std::string address = moduleAddress(page, external);
    // Domains are allowed before the load starts. The check is needed again because
    // moduleAddress() may have returned an unchecked default.
    for (const std::string& trusted : {address, assetsAddress(address)})
        if (isPortalAddress(trusted))
            page.allowDomain(trusted);
    trace("Loading the portal's interface from " + address);
    const Json configuration = external ? externalConfiguration(gameId, options) : Json();
    // `configuration` is captured by copy because the local is gone once this function returns;
    // `api` is captured by reference and must outlive the load.
    page.load(address, &api,
              [&api, configuration](const Ref<PortalAPI>& portal) { connectPortal(api, portal, configuration); });
}

}  // namespace fernwick
