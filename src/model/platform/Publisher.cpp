/*
 * Joins the game to the publisher's SDK. start() fills the SDK's settings, initialises it and
 * listens to its events; the ready event then opens the way for fernApiAvailable(), on which the
 * portal window and fernwickUser() depend. A sign-in is only remembered when it happens, and is
 * linked to the character once the portal is closed or the player comes back. The analytics
 * functions at the end go through withAnalytics(), which needs the SDK's object but does not wait
 * for the ready event.
 */
#include "model/platform/Publisher.h"

#include <SDL_platform.h>
#include <sys/utsname.h>

#include <nlohmann/json.hpp>

#include "com/fernwick/FernwickAPI.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/platform/Settings.h"
#include "model/utility/Parse.h"
#include "runtime/platform/Application.h"
#include "ui/platform/PlatformOpeners.h"

namespace {

// Shortens SDL's name of the system, "Linux" to "LNX" for instance. A name that is not in the
// table gives an empty text.
std::string runtimeVersion() {
    static const std::map<std::string, std::string> MARKS = {
        {"iOS", "IOS"}, {"Android", "AND"}, {"Mac OS X", "MAC"}, {"Windows", "WIN"}, {"Linux", "LNX"}};
    const auto mark = MARKS.find(SDL_GetPlatform());
    return mark == MARKS.end() ? "" : mark->second;
}

std::string processorArchitecture() {
    // Zeroed first, so that a failing uname() leaves an empty text.
    utsname system{};
    uname(&system);
    return system.machine;
}

// While the game is tried out against a world on this machine, that world also plays the publisher's web service.
std::string localService() {
    const std::string& base = AppInfo::phpUrl();
    return !AppInfo::live() && base.starts_with("http://127.0.0.1:") ? base + "fernwick/" : "";
}

void fillSettings(fernwick::Settings& sdk) {
    const XMLReader messaging = settings("messaging"), attribution = settings("attribution");
    sdk.apiDomain = settings("publisher")["apiDomain"].text();
    sdk.portalHosts = Util::getStringVectorFromString(settings("publisher")["portalHosts"].text());
    sdk.portalApiUrl = settings("publisher")["portalApiUrl"].text();
    sdk.messagingAppId = Util::parseInteger(messaging["appId"].text());
    sdk.messagingApiKey = messaging["apiKey"].text();
    // The SDK's own event names serve as the element names in the attribution group, so the two
    // must agree.
    for (const char* event : {fernwick::ADJUST_INSTALL, fernwick::ADJUST_SALE, fernwick::ADJUST_SESSION})
        sdk.adjustEventTokenMap[event] = attribution[event].text();
    sdk.adjustEnvironment = AppInfo::live() ? "production" : "sandbox";
    sdk.adjustAppToken = attribution["appToken"].text();
    // Without a Steam adapter these three fields keep the SDK's defaults.
    if (steamAPI()) {
        sdk.steamAdapter = steamAPI();
        sdk.bundleID = "com.fernwick.steam.quillmarch";
        sdk.appVersion = AppInfo::getVersion();
    }
}

fernwick::Host sdkHost() {
    return {.version = runtimeVersion(),
            .architecture = processorArchitecture(),
            .installed = !AppInfo::isWeb(),
            .stage = &Application::current().stage(),
            .nativeExtensions = findExtension,
            .analyticsLibrary = services().analyticsLibrary,
            .page = services().portalPage,
            .localService = localService()};
}

// Both the SDK and its analytics may be absent, and then the call is dropped. An exception from
// the call ends in guardKit(), so analytics cannot interrupt a purchase or any other step of the
// game.
void withAnalytics(const std::function<void(fernwick::Analytics&)>& call) {
    if (fernApi() && fernApi()->analytics())
        guardKit([&] { call(*fernApi()->analytics()); });
}

}  // namespace

void Publisher::start() {
    // The settings are static in the SDK and have to be filled before initialize() runs.
    fillSettings(fernwick::FernwickAPI::settings());
    if (fernwick::isPortalAddress(AppInfo::apiUrl()))
        services().portalPage->allowDomain(AppInfo::apiUrl());
    const XMLReader publisher = settings("publisher");
    // If initialize() throws, _api is not assigned. On a first start fernApi() then stays null,
    // and the functions below treat the SDK as absent.
    guardKit([&] {
        _api = &fernwick::FernwickAPI::initialize(sdkHost(), Util::parseInteger(publisher["appId"].text()),
                                                  publisher["apiKey"].text());
        _api->addEventListener(fernwick::APIEvent::API_EVENT, this, &Publisher::onEvent);
    });
    withAnalytics([](auto& analytics) { analytics.setCommonProperties(FernwickAnalytics::getCommonFields()); });
}

fernwick::FernwickAPI* Publisher::api() const {
    return _api.get();
}

void Publisher::onEvent(const fernwick::APIEvent& event) {
    if (event.name == fernwick::FERNWICK_EVENT_READY)
        onReady();
    else if (event.name == fernwick::FERNWICK_EVENT_GAME_AUTH_CHANGED)
        _signInChanged = _api->services()->getUserId() != 0 && !_api->services()->getGameAuthToken().empty();
    else if (event.name == fernwick::FERNWICK_EVENT_CLOSED)
        doFernwickLoginCheck();
}

void Publisher::onReady() {
    // A repeated ready event stops here, so the adverts adopt the portal and "initialize" is
    // submitted once only.
    if (std::exchange(_ready, true))
        return;
    if (fernwick::PortalAPI* portal = _api->webAPI())
        services().ads->adoptPortal(*portal->mtx);
    _api->stats()->submit("initialize", 1);
}

bool Publisher::doFernwickLoginCheck() {
    const FernwickUser user = fernwickUser();
    // A link needs a character who is logged in and stands in a room. If that is not so yet, the
    // method leaves before the flag is cleared, and a later check can still send the link.
    const bool inRoom = loggedIn() && scenes() && scenes()->instance();
    if (user.userID.empty() || !_signInChanged || !inRoom || me().hasPlatform(AppInfo::PLATFORM_FERNWICK))
        return false;
    // Cleared before the link is sent, so that closing the portal again does not send it twice for
    // one sign-in.
    _signInChanged = false;
    doPlatformLink(user.userID, user.userName, user.userToken, AppInfo::PLATFORM_FERNWICK);
    return true;
}

// On Steam the portal opens in a browser, which does not tell when it is closed.
void Publisher::openPortal() {
    if (!fernApiAvailable())
        return;
    fernwick::Mobile& panel = *_api->mobile();
    // Where the panel cannot report its closing, the game's window becoming active again serves as
    // the sign that the player is back.
    if (!panel.reportsClosing())
        Application::current().stage().addEventListener(Stage::ACTIVATE, this, &Publisher::onReturn);
    panel.openFernwickWindow({}, {});
}

void Publisher::onReturn() {
    // Listens for one return only; otherwise each later switch back to the game would run the
    // check again.
    Application::current().stage().removeEventListener(Stage::ACTIVATE, this, &Publisher::onReturn);
    doFernwickLoginCheck();
}

void openFernwickPortal() {
    services().publisher->openPortal();
}

fernwick::FernwickAPI* fernApi() {
    return services().publisher->api();
}

bool fernApiAvailable() {
    // The object exists as soon as start() has run, but it counts as available only after the
    // ready event, and not while its platform is WEB.
    return fernApi() && services().publisher->ready() && fernApi()->platform() != fernwick::PlatformType::WEB;
}

fernwick::PortalAPI* webApi() {
    return fernApi() ? fernApi()->webAPI() : nullptr;
}

FernwickUser fernwickUser() {
    const fernwick::Services* user = fernApiAvailable() ? fernApi()->services() : nullptr;
    // An id without a token counts as a guest too, so callers need to test only userID. A user
    // with id 42 and a token yields "42".
    if (!user || user->getUserId() == 0 || user->getGameAuthToken().empty())
        return {};
    return {std::to_string(user->getUserId()), user->getUsername(), user->getGameAuthToken()};
}

void doFernwickAnalyticsEvent(const std::string& event, const Json& data) {
    withAnalytics([&](auto& analytics) { analytics.addEvent(event, data); });
}

void doFernwickCommonFields(const Json& data) {
    withAnalytics([&](auto& analytics) {
        // Sets the properties and then has the SDK update them; start() does only the first.
        analytics.setCommonProperties(data);
        analytics.updateCommonProps();
    });
}

void doFernwickStartPurchase(const std::string& productID, const Json& gameFields) {
    withAnalytics([&](auto& analytics) { analytics.startPurchase(productID, 1, gameFields); });
}

void doFernwickFinishPurchase(const std::string& result, const std::string& transactionID, const Json& gameFields,
                              const std::string& dataSignature) {
    withAnalytics([&](auto& analytics) { analytics.finishPurchase(result, transactionID, gameFields, dataSignature); });
}

std::string getFernwickAutoProperty(const std::string& name) {
    // Stays empty when the analytics are absent or the lookup throws, since the lambda is then not
    // run or not finished.
    std::string value;
    withAnalytics([&](auto& analytics) { value = asText(jsonMember(analytics.getAutoProperties(), name)); });
    return value;
}
