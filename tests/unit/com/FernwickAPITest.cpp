// The publisher's SDK on its three back-ends, against libraries that record what they are asked.
#include "com/fernwick/FernwickAPI.h"

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>

#include "com/fernwick/standalone/StandaloneInternal.h"
#include "runtime/platform/Log.h"
#include "runtime/storage/CredentialStore.h"
#include "runtime/storage/Storage.h"
#include "runtime/time/RunClock.h"
#include "ui/platform/local/LocalPortal.h"

namespace fernwick {
namespace {

using Lines = std::vector<std::string>;
// Compared as a whole list, so the order counts and an extra event fails the test.
const Lines READY_EVENTS = {FERNWICK_EVENT_READY, FERNWICK_EVENT_USER_CHANGED, FERNWICK_EVENT_GAME_AUTH_CHANGED};

// Gives the same answer to every call, null until a test sets one. The kept arguments start with
// the name of the native function at index 0, which is what the tests look at.
struct RecordingLibrary : NativeContext {
    Json call(const std::string&, const Json& arguments) override {
        calls.push_back(arguments);
        return answer;
    }

    std::vector<Json> calls;
    Json answer;
};

// The API, its settings, the timers and the clock are static and outlive a test, so the API is
// reset before and after each one.
struct FernwickAPITest : testing::Test {
    FernwickAPITest() {
        RunClock::step(0);
        FernwickAPI::reset();
    }
    ~FernwickAPITest() override {
        FernwickAPI::reset();
        // The standalone test leaves a user in the credential store, who would otherwise be found
        // by the next test that starts this back-end.
        CredentialStore::current().remove(ActiveUser::USER_PROPS_CACHE);
        // A test's sink writes to a string local to that test, so it must not stay for the next
        // one.
        setLogSink({});
        Timers::clear();
        RunClock::reset();
    }

    // Listens only after initialize has returned, so events sent during the start itself are not
    // recorded. The bundle is that of the latest event alone, while the names add up.
    FernwickAPI& start(const Host& host, const Json& options = Json::object()) {
        FernwickAPI& api = FernwickAPI::initialize(host, 12, "key", options);
        api.on(APIEvent::API_EVENT, &api, [this](const APIEvent& event) {
            events.push_back(event.name);
            bundle = event.bundle;
        });
        return api;
    }
    FernwickAPI& startOn(const char* version, const Json& options = Json::object()) {
        // The library is handed out under whatever name is asked for. The version decides the
        // platform.
        return start({.version = version, .nativeExtensions = [this](const std::string&) { return library; }}, options);
    }
    // Moves the clock by one second and then runs the timers once, so work that waits for a timer
    // happens here and not at the call that began it.
    static void pass() {
        RunClock::step(1000);
        Timers::run();
    }

    const Ref<RecordingLibrary> library = make<RecordingLibrary>();
    const Ref<LocalPortalPage> page = make<LocalPortalPage>();
    Lines events;
    Json bundle;
};

TEST_F(FernwickAPITest, TheCallersOptionsWinAndOnlyTheFirstStartCounts) {
    FernwickAPI::settings().adjustEventTokenMap[ADJUST_SALE] = "abcdef";
    FernwickAPI::settings().bundleID = "bundle";
    // False and the empty string are choices of the caller and are kept. Null counts as not given,
    // so bundle_id falls back to the value in the settings.
    FernwickAPI& api = startOn("AND 32", {{"debug", false}, {"domain", ""}, {"bundle_id", nullptr}});
    // The options reach the library as JSON text, in the third argument of its very first call.
    const Json options = parseRecord(library->calls.at(0).at(2));
    EXPECT_EQ(options["debug"], false);
    EXPECT_EQ(options["domain"], "");
    EXPECT_EQ(options["bundle_id"], "bundle");
    EXPECT_EQ(options["adjust.sale"], "abcdef");

    // A second start returns the running API unchanged: the platform stays Android although IOS is
    // asked for, and the library hears nothing more.
    EXPECT_EQ(&startOn("IOS"), &api);
    EXPECT_EQ(api.platform(), PlatformType::ANDROID);
    EXPECT_EQ(library->calls.size(), 1u);
}

TEST_F(FernwickAPITest, NativeStatusesBecomeEventsAndStayOutOfTheLog) {
    std::string log;
    setLogSink([&](const std::string& line) { log += line; });
    FernwickAPI& api = startOn("AND");
    api.on(AnalyticsEvent::ANALYTICS_AUTO_EVENT, &api,
           [&](const AnalyticsEvent& event) { events.push_back(event.name + jsonText(event.bundle)); });

    library->report("FERN_API_EVENT_NEW", R"({"token": "secret"})");
    EXPECT_EQ(bundle["token"], "secret");
    // Nested 100000 deep, this would exhaust the stack of a parser that recurses for each level.
    // It has to be refused like the other broken texts.
    const std::string tooDeep = R"({"a":)" + std::string(100000, '[') + std::string(100000, ']') + "}";
    // The event is still sent for a bundle that cannot be read, with an empty object in its place.
    // "[1]" is valid JSON, but no object.
    for (const std::string& broken : Lines{"", "{", "[1]", tooDeep}) {
        library->report(FERNWICK_EVENT_CLOSED, broken);
        EXPECT_EQ(bundle, Json::object());
    }
    events.clear();
    // The name and bundle inside the status are unpacked and sent as an analytics event. The outer
    // status does not appear as an API event, and an unknown status gives no event at all.
    library->report("FERN_AUTO_EVENT", R"({"event": "install", "bundle": {"n": 1}})");
    library->report("SOMETHING_ELSE", "secret");
    EXPECT_EQ(events, Lines{R"(install{"n":1})"});
    EXPECT_EQ(log.find("secret"), log.npos);
}

TEST_F(FernwickAPITest, NativePurchasesDependOnTheStore) {
    const struct {
        const char* version;
        // The arguments of the finishing call; null for no call.
        Json finish;
        bool verifiesTransactions;
    } CASES[] = {
        {"IOS", Json::array({"FernwickAPIAnalyticsFinishPurchase", "SUCCESS", "7", "{}"}), true},
        {"AND", Json::array({"FernwickAPIAnalyticsFinishPurchase", "SUCCESS", "7", "{}", "signed"}), false},
        {"WIN", Json(), true},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.version);
        FernwickAPI::reset();
        FernwickAPI& api = startOn(each.version);
        api.analytics()->finishPurchase(PURCHASE_SUCCESS, "7", Json::object(), "signed");
        // Where the store has no finishing call, the last thing the library heard must be this
        // refresh of the common properties. Its argument is text, so the blank in "{ }" matters.
        const Json refresh = Json::array({"FernwickAPIAnalyticsUpdateCommonProps", "{ }"});
        EXPECT_EQ(library->calls.back(), each.finish.is_null() ? refresh : each.finish);
        if (each.verifiesTransactions)
            api.mtx()->verifyTransactionId("7");
        else
            EXPECT_THROW(api.mtx()->verifyTransactionId("7"), std::logic_error);
        // Also holds after the throw: an unsupported check must fail before it reaches the
        // library.
        EXPECT_EQ(library->calls.back()[0] == "FernwickAPIMtxVerifyTransactionId", each.verifiesTransactions);
    }
}

TEST_F(FernwickAPITest, NativeEventsCarryTheCallbacksPresentAnswerOrTheStoredRecord) {
    FernwickAPI& api = startOn("AND");
    int level = 1;
    const auto commonOfNextEvent = [&] {
        // Raised before the event is sent, so the first result shows when the callback is asked. A
        // value taken at setCommonPropsCallback would be 1, but 2 is sent.
        ++level;
        api.analytics()->addEvent("event", Json::object());
        return library->calls.back().at(3);
    };
    api.analytics()->setCommonPropsCallback([&] { return Json{{"level", level}}; });
    EXPECT_EQ(commonOfNextEvent(), R"({"level":2})");
    // The record is built while level is 2, and the next event raises level to 3. The event still
    // carries 2, so the record has replaced the callback.
    api.analytics()->setCommonProperties({{"level", level}});
    EXPECT_EQ(commonOfNextEvent(), R"({"level":2})");

    // Answers of the wrong type become the empty value of the type wanted: 0 for a number, {} for
    // an object.
    library->answer = "not a number";
    EXPECT_EQ(api.services()->getUserId(), 0);
    EXPECT_EQ(api.analytics()->getAutoProperties(), Json::object());
    library->answer = R"(["a", "b"])";
    EXPECT_EQ(api.analytics()->getResourceNames(), (Lines{"a", "b"}));
}

TEST_F(FernwickAPITest, TheWebBackEndIsReadyOnceThePortalHasLoaded) {
    page->services->guest = true;
    // Looking for an extension may throw. The start must survive that and go on to the page's
    // portal.
    FernwickAPI& api = start({.nativeExtensions = [](const std::string&) -> Ref<NativeContext> {
                                  throw std::runtime_error("no such facility");
                              },
                              .page = page});
    EXPECT_EQ(api.analytics(), nullptr);
    pass();
    EXPECT_EQ(std::exchange(events, {}), READY_EVENTS);
    EXPECT_EQ(api.services()->getUserId(), 0);

    // A later login tells of the user and the authorization, but does not send the ready event
    // again.
    page->services->guest = false;
    page->services->dispatchEvent(PortalServices::LOGIN);
    EXPECT_EQ(std::exchange(events, {}), (Lines{FERNWICK_EVENT_USER_CHANGED, FERNWICK_EVENT_GAME_AUTH_CHANGED}));
    EXPECT_FALSE(api.services()->isGuest());

    page->mtx->items = {"sword"};
    api.mtx()->requestUserItemList();
    // The second request fails. It must neither send an inventory event nor empty the list that
    // the first one brought, so one event is heard and the sword remains.
    page->mtx->items = {};
    page->mtx->outcome = LocalKit::FAIL;
    api.mtx()->requestUserItemList();
    pass();
    EXPECT_EQ(events, Lines{FERNWICK_EVENT_USER_INVENTORY});
    EXPECT_TRUE(api.mtx()->hasItem("sword"));
}

// On a portal page the address is used only if it is https and its host lies in the publisher's
// domain, otherwise the default is loaded. evilfernwick.example lacks the dot before the domain,
// what precedes an @ is not the host, and a backslash ends the host as a slash does. Outside the
// portal the name in the path does not count either.
TEST_F(FernwickAPITest, ThePortalsInterfaceComesOnlyFromItsOwnHosts) {
    const Settings defaults;
    const struct {
        const char *portalPage, *address;
        std::string loaded, connect;
    } CASES[] = {
        {"true", "https://cdn.fernwick.example/api", "https://cdn.fernwick.example/api", "connect("},
        {"true", "http://cdn.fernwick.example/api", defaults.portalApiUrl, "connect("},
        {"true", "https://evilfernwick.example/", defaults.portalApiUrl, "connect("},
        {"true", "https://fernwick.example:1@evil.example/", defaults.portalApiUrl, "connect("},
        {"true", "https://evil.example\\.fernwick.example/", defaults.portalApiUrl, "connect("},
        {"", "https://evil.example/.fernwick.example", defaults.externalApiUrl, "connectExternal("},
    };
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.address);
        FernwickAPI::reset();
        // The address is given both in the settings and as a page parameter, so that either source
        // is held to the same rule.
        FernwickAPI::settings().externalApi = {.url = each.address};
        page->parameters = {{"fernwick", each.portalPage}, {"fernwick_api_path", each.address}};
        start({.page = page});
        pass();
        // The page is shared by the cases and its record grows, so only the latest call belongs to
        // this one.
        EXPECT_EQ(page->calls().back(), "load(" + each.loaded + ")");
        EXPECT_TRUE(page->services->calls().back().starts_with(each.connect));
    }
}

// A cached user supplies the name only: Ann is still a guest with the guest token. A cache that
// cannot be read gives the name Guest and does not hold up the start.
TEST_F(FernwickAPITest, TheStandaloneBackEndBecomesReadyWithWhateverIsCached) {
    const auto plainFile = storageFolder() / ActiveUser::USER_PROPS_CACHE;
    const struct {
        const char* cached;
        bool defer;
        const char* name;
    } CASES[] = {{"{broken", false, "Guest"}, {R"({"username": "Ann", "user_id": "7"})", true, "Ann"}};
    for (const auto& each : CASES) {
        SCOPED_TRACE(each.cached);
        FernwickAPI::reset();
        FernwickAPI::settings().deferAnalytics = each.defer;
        writeFileSafely(plainFile, each.cached);
        const auto analytics = make<LocalAnalyticsLibrary>();
        FernwickAPI& api = start({.version = "LNX", .installed = true, .analyticsLibrary = analytics});
        pass();
        EXPECT_EQ(api.services()->getUsername(), each.name);
        EXPECT_EQ(api.services()->getGameAuthToken(), "Guest_Game_Auth_Token");
        EXPECT_TRUE(api.services()->isGuest());
        // With deferred analytics nothing starts until the game asks for it. Otherwise it has
        // started already, and the explicit start that follows must not start it twice, so both
        // cases end with one.
        EXPECT_EQ(analytics->calls("start").size(), each.defer ? 0u : 1u);
        api.analytics()->start();
        EXPECT_EQ(analytics->calls("start").size(), 1u);
        EXPECT_EQ(std::exchange(events, {}), READY_EVENTS);
        // The start moves the plain file into the credential store. The text is carried over
        // unchanged, even the broken one, and the file is gone afterwards.
        EXPECT_FALSE(std::filesystem::exists(plainFile));
        EXPECT_EQ(CredentialStore::current().read(ActiveUser::USER_PROPS_CACHE), each.cached);
    }
}

TEST_F(FernwickAPITest, ServiceAddressesStayOnThePublishersDomain) {
    // Built directly, since the address rules need no running back-end. An empty service name
    // gives the host m.
    const auto core = make<StandaloneInternal>(start({}), 12, Json::object());
    EXPECT_EQ(core->getFernwickURL("/a", "sync"), "https://sync.fernwick.example/a");
    EXPECT_EQ(core->getFernwickURL("/a", ""), "https://m.fernwick.example/a");
    // The port and the query do not matter as long as the scheme is https and the host fits. Plain
    // http fails even on the right host.
    EXPECT_TRUE(core->isServiceAddress("https://sync.fernwick.example:443/poll?id=1"));
    for (const char* address : {"http://sync.fernwick.example/", "https://other.example/", "http://127.0.0.1:80/", ""})
        EXPECT_FALSE(core->isServiceAddress(address)) << address;
}

}  // namespace
}  // namespace fernwick
