// The kits that platforms bring, and the game's objects on top of them. A missing kit is a base that does nothing;
// while the game is tried out, the forms in ui/platform/local answer as the real ones would.
#pragma once

#include "com/fernwick/Host.h"
#include "com/harrowfen/AndroidIAB.h"
#include "model/payment/Store.h"
#include "model/platform/AdNetwork.h"
#include "model/platform/AdPlayer.h"
#include "model/platform/DeviceKit.h"
#include "model/platform/GameAnalytics.h"
#include "model/platform/GameCenter.h"
#include "model/platform/GamesServices.h"
#include "model/platform/MobileKit.h"
#include "model/platform/Publisher.h"
#include "model/platform/SocialKit.h"
#include "model/steam/SteamPlatformAdapter.h"

struct Services {
    // The packaged native extensions, by their ids.
    std::map<std::string, Ref<NativeContext>> extensions;
    Ref<AdNetwork> adNetwork = make<AdNetwork>();
    Ref<OfferwallNetwork> offerwall = make<OfferwallNetwork>();
    Ref<GameAnalytics> analytics = make<GameAnalytics>();
    Ref<DeviceKit> device = make<DeviceKit>();
    Ref<MobileKit> mobileKit = make<MobileKit>();
    Ref<SocialKit> social = make<SocialKit>();
    Ref<GamesServices> gamesServices = make<GamesServices>();
    Ref<GameCenter> gameCenter = make<GameCenter>();
    Ref<Steamworks> steamworks = make<Steamworks>();
    Ref<fernwick::PortalPage> portalPage = make<fernwick::PortalPage>();
    Ref<fernwick::AnalyticsLibrary> analyticsLibrary = make<fernwick::AnalyticsLibrary>();

    Store store;

    Ref<AdPlayer> ads = make<AdPlayer>();
    Ref<Publisher> publisher = make<Publisher>();
    Ref<SteamPlatformAdapter> steamAPI;
    // Whether the offer wall was opened and its credits are still to be collected.
    bool offerwallShown = false;
};

// The services of the platform that AppInfo names.
Services& services();
// Chooses the kits anew for that platform, and starts none of them.
void resetServices();
// Returns a packaged extension, or null.
Ref<NativeContext> findExtension(const std::string& id);

// Runs a call into a kit. Its failure is logged and does not reach the player.
void guardKit(const std::function<void()>& call);
