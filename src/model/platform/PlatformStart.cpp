/*
 * Starts the kits that the current platform uses, in two steps: startPlatform() for the
 * publisher's SDK and the small phone kits, loadExtensions() for accounts, achievements and
 * billing. The kits are taken from services(), so resetServices() must have chosen them before.
 * Calls run under guardKit() may fail without stopping the steps that follow.
 */
#include "model/platform/PlatformStart.h"

#include "model/platform/Services.h"
#include "model/platform/Settings.h"
#include "model/utility/SaveState.h"

namespace {

constexpr double STEAM_DELAY = 250;

void startMobileKit() {
    MobileKit& kit = *services().mobileKit;
    if (!kit.isSupported())
        return;
    // A kit that fails to start counts as missing.
    const Ref<MobileKit> starting = std::exchange(services().mobileKit, make<MobileKit>());
    // Meanwhile services() holds an empty base, and `starting` keeps this kit alive. If one of the
    // three calls throws, the last line is skipped and the base stays, so later notification calls
    // do nothing.
    kit.registerForNotifications();
    kit.useDarkDialogTheme();
    kit.setBadgeNumber(0);
    services().mobileKit = starting;
}

void startSteam(Object* root) {
    services().steamAPI = make<SteamPlatformAdapter>(services().steamworks);
    AppInfo::setUserID(steamAPI()->steamID());
    AppInfo::refreshUserToken(root, [] {});
}

void startGamesServices(Object* root) {
    GamesServices& kit = *services().gamesServices;
    // The listeners are in place before start(), so that an answer to an automatic sign-in is not
    // missed. Success turns automatic sign-in on for the next run; a failure or a sign-out turns
    // it off.
    kit.on(GamesServicesEvent::SIGN_IN_SUCCEEDED, root, [] { saveState().setGoogleAutoSignIn(true); });
    for (const auto type : {GamesServicesEvent::SIGN_IN_FAILED, GamesServicesEvent::SIGNED_OUT})
        kit.on(type, root, [] { saveState().setGoogleAutoSignIn(false); });
    kit.start(saveState().googleAutoSignIn());
}

}  // namespace

void startPlatform(Object* root) {
    if (AppInfo::platform() == AppInfo::PLATFORM_FERNWICK) {
        services().publisher->start();
    } else if (AppInfo::isMobile()) {
        guardKit([] { services().device->startTestReporter(settings("testReporter")["appToken"].text()); });
        guardKit(startMobileKit);
    } else if (AppInfo::platform() == AppInfo::PLATFORM_STEAM) {
        Timers::after(STEAM_DELAY, root, [root] {
            // Only the Steam part is guarded here: if it fails, the publisher's SDK is still
            // started. It goes first because the SDK's settings take up the Steam adapter if there
            // is one.
            guardKit([root] { startSteam(root); });
            services().publisher->start();
        });
    }
}

void loadExtensions(Object* root) {
    if (services().social->isSupported())
        services().social->init(settings("social")["appId"].text());
    if (services().gamesServices->isSupported())
        startGamesServices(root);
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID)
        AndroidIAB::androidIAB().startBillingService(AppInfo::getAndroidRequestOrderURL(),
                                                     AppInfo::getAndroidQueryOrderURL());
    store().appStore->start();
    if (AppInfo::platform() == AppInfo::PLATFORM_IOS && services().gameCenter->isSupported())
        services().gameCenter->authenticate();
}
