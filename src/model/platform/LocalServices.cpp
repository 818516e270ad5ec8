#include "model/platform/LocalServices.h"

#include <nlohmann/json.hpp>

#include "model/platform/AppInfo.h"
#include "runtime/platform/Application.h"
#include "runtime/platform/Log.h"
#include "runtime/time/Timer.h"

namespace {

constexpr double MOMENT = 300;
constexpr const char* USER_NAME = "Wick";

// The same in every run, unless the start parameters name another.
std::string userID() {
    return AppInfo::userID().empty() ? AppInfo::getUID() : AppInfo::userID();
}

class LocalAds : public AdService {
public:
    bool ready() const override { return _ready; }
    void prepare() override {
        _ready = false;
        // Until the timer fires, ready() says false; CHANGE then tells listeners to ask again.
        Timers::after(MOMENT, this, [this] {
            _ready = true;
            dispatchEvent(Event::CHANGE);
        });
    }

private:
    void created() override { prepare(); }

    bool _ready = false;
};

}  // namespace

Services localServices(int platform) {
    // A platform may have several rows: Android has two, so the loop below makes two separate
    // LocalAccounts for it. A platform without a row gets none.
    static const std::multimap<int, int> ACCOUNTS = {
        {AppInfo::PLATFORM_ANDROID, AppInfo::PLATFORM_GOOGLE_PLAY},
        {AppInfo::PLATFORM_ANDROID, AppInfo::PLATFORM_FACEBOOK},
        {AppInfo::PLATFORM_IOS, AppInfo::PLATFORM_FACEBOOK},
        {AppInfo::PLATFORM_FERNWICK, AppInfo::PLATFORM_FERNWICK},
        {AppInfo::PLATFORM_STEAM, AppInfo::PLATFORM_STEAM},
    };
    Services services;
    for (auto [row, end] = ACCOUNTS.equal_range(platform); row != end; ++row)
        services.accountServices[row->second] = std::make_unique<LocalAccounts>();
    if (platform == AppInfo::PLATFORM_ANDROID)
        services.channel = make<LocalChannel>();
    // Adverts play on Apple's phones and on the portal's page only.
    if (platform == AppInfo::PLATFORM_IOS || platform == AppInfo::PLATFORM_FERNWICK)
        services.ads = make<LocalAds>();
    return services;
}

bool LocalChannel::call(const std::string& operation, int) {
    // Both parameters are references, and the timer outlives them, so the lambda captures copies.
    // The details travel as JSON text, such as {"channelName":"xiaomi"}.
    auto report = [this](const std::string& code, const nlohmann::json& level) {
        Timers::after(MOMENT, this, [=, this] { onStatus(code, level.dump()); });
    };
    if (operation == "getChannelName")
        report("getChannelName", {{"channelName", name}});
    else if (operation == "loginByType")
        report(std::string(loginReport.name), {{"uid", userID()}, {"uname", USER_NAME}});
    else if (operation == "exitGame")
        Application::current().quit();
    // An operation that is not known here is accepted too, but gets no answer.
    return true;
}

std::string LocalAccounts::userName() const {
    return USER_NAME;
}

void LocalAccounts::signIn(Object* owner, Done done) {
    Timers::after(MOMENT, owner, [this, done] {
        // The refusal is read when the timer fires, so one that is set after signIn() but within
        // the moment still counts.
        done(refusal ? SignIn{.error = *refusal}
                     : SignIn{.userID = userID(), .userName = USER_NAME, .userToken = "local"});
    });
}
