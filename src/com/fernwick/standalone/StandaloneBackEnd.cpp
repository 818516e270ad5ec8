// The standalone back-end, for installed desktop programs without the native library.

#include "com/fernwick/standalone/StandaloneAnalytics.h"
#include "runtime/platform/Log.h"

namespace fernwick {

namespace {

class StandaloneServices : public Services {
public:
    explicit StandaloneServices(Ref<StandaloneInternal> internal) : _internal(std::move(internal)) {}

    std::string getUsername() const override { return _internal->activeUser().username(); }
    std::string getGameAuthToken() const override { return _internal->activeUser().gameAuthToken(); }
    std::int64_t getUserId() const override { return _internal->activeUser().userID(); }
    bool hasFernPlus() const override { return _internal->activeUser().hasFernPlus(); }

private:
    const Ref<StandaloneInternal> _internal;
};

class StandaloneMobile : public Mobile {
public:
    explicit StandaloneMobile(Ref<StandaloneInternal> internal) : _internal(std::move(internal)) {}

    void openFernwickWindow(const std::string&, const std::string&) override { _internal->openSteamPage(); }

private:
    const Ref<StandaloneInternal> _internal;
};

}  // namespace

void startStandalone(FernwickAPI& api, int gameId, const Json& options) {
    trace("Initializing Standalone Extension");
    const auto internal = make<StandaloneInternal>(api, gameId, options);
    api.setFacades({.services = std::make_unique<StandaloneServices>(internal),
                    .mobile = std::make_unique<StandaloneMobile>(internal),
                    .stats = std::make_unique<Stats>(),
                    .mtx = std::make_unique<Mtx>(),
                    .analytics = make<StandaloneAnalyticsAdapter>(internal),
                    .debug = std::make_unique<Debug>(),
                    .webAPI = nullptr});
}

}  // namespace fernwick
