/*
 * Puts together the kits that one platform has. The switch fills only the members that belong to
 * the platform, and the stores are added afterwards for whichever platform was asked for.
 */
#include "ui/platform/local/LocalServices.h"

#include "model/platform/AppInfo.h"
#include "ui/payment/local/LocalStores.h"

namespace {

// The part that Android and iOS share. It fills the given set in place, and each case then adds
// its own kits.
void addPhoneKits(Services& kits) {
    kits.adNetwork = make<LocalAdNetwork>();
    kits.offerwall = make<LocalOfferwall>();
    kits.analytics = make<LocalGameAnalytics>();
    kits.device = make<LocalDeviceKit>();
    kits.mobileKit = make<LocalMobileKit>();
    kits.social = make<LocalSocialKit>();
}

}  // namespace

Services localServices(int platform) {
    Services kits;
    switch (platform) {
        case AppInfo::PLATFORM_ANDROID:
            addPhoneKits(kits);
            // Stored by extension ID, not in a member of its own, so it is found only under that
            // key.
            kits.extensions[AndroidIAB::EXTENSION_ID] = make<LocalChannel>();
            kits.gamesServices = make<LocalGamesServices>();
            break;
        case AppInfo::PLATFORM_IOS:
            addPhoneKits(kits);
            kits.gameCenter = make<LocalGameCenter>();
            break;
        case AppInfo::PLATFORM_FERNWICK:
            kits.portalPage = make<LocalPortalPage>();
            break;
        case AppInfo::PLATFORM_STEAM:
            kits.steamworks = make<LocalSteamworks>();
            // Steam gets the library directly, whereas on the portal it comes with the PortalAPI
            // that the page loads.
            kits.analyticsLibrary = make<LocalAnalyticsLibrary>();
            break;
    }
    // A platform without a case above arrives here with no kits set.
    addLocalStores(kits, platform);
    return kits;
}
