// The core of the standalone back-end. It signs the Steam user in at the start and at each activation of the window,
// and decides when the SDK is ready.
#pragma once

#include "com/fernwick/FernwickAPI.h"
#include "com/fernwick/standalone/ActiveUser.h"

namespace fernwick {

// Sent by StandaloneInternal, for the rest of its back-end.
struct InternalEvent : BundleEvent {
    static constexpr EventType<InternalEvent> INTERNAL_EVENT{"FERNWICK_INTERNAL_EVENT"};
    // With the user record: once the cache is read, and after each sign-in.
    static constexpr const char* USER_INFO = "active_user_info";
    static constexpr const char* ACTIVE_USER_INITIALIZED = "active_user_init";
    static constexpr const char* ANALYTICS_INITIALIZED = "analytics_init";

    InternalEvent(std::string name, const Json& bundle) : BundleEvent(INTERNAL_EVENT, std::move(name), bundle) {}
};

class StandaloneInternal : public EventDispatcher, public InternalServices {
public:
    StandaloneInternal(FernwickAPI& api, int gameId, Json options);

    FernwickAPI& api() const { return _api; }
    ActiveUser& activeUser() const { return *_activeUser; }
    std::string bundleID() const { return asText(jsonMember(_options, FERNWICK_OPTION_BUNDLE_ID)); }

    // An address of the publisher's web service. `subdomain` replaces the first label of the API domain, unless empty.
    std::string getFernwickURL(const std::string& path, const std::string& subdomain = "www") const;
    // Whether an address that came in an answer belongs to that service.
    bool isServiceAddress(const std::string& address) const;
    // Opens the publisher's page for Steam users in the browser.
    void openSteamPage();

    std::int64_t getUserId() const override { return _activeUser->userID(); }
    std::string getUsername() const override { return _activeUser->username(); }
    int getGameID() const override { return _gameID; }
    std::string getGameVersion() const override { return asText(jsonMember(_options, FERNWICK_OPTION_APP_VERSION)); }
    std::string getApiHost() const override { return FernwickAPI::settings().apiDomain; }
    bool isFernwick() const override { return false; }
    bool isExternal() const override { return true; }
    bool javascriptApiEnabled() const override { return false; }
    std::string getAnalyticsMode() const override;
    Json getExternalConfigValue(const std::string& name, const Json& standard) const override;

private:
    void created() override;
    void authenticate();
    // Calls back with a new ticket as hexadecimal text, unless Steam refuses it.
    void requestTicket(ISteamAdapter& steam, std::function<void(const std::string& ticketHex)> use);
    void onInternalEvent(const InternalEvent& event);

    FernwickAPI& _api;
    const int _gameID;
    const Json _options;
    const Ref<ActiveUser> _activeUser;
};

}  // namespace fernwick
