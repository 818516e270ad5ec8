// The services around the game that platforms bring. Where one is missing stands a form that does nothing; while the
// game is tried out, others on this machine answer as the real ones would.
#pragma once

#include <map>
#include <memory>

#include "com/harrowfen/AndroidIAB.h"
#include "model/platform/AccountService.h"
#include "model/platform/AdService.h"
#include "model/platform/GameAnalytics.h"
#include "model/platform/GameCenter.h"
#include "model/platform/GamesServices.h"
#include "model/platform/MobileKit.h"
#include "model/steam/Steamworks.h"

struct Services {
    Ref<AndroidIAB> channel = make<AndroidIAB>();
    Ref<AdService> ads = make<AdService>();
    Ref<GameAnalytics> analytics = make<GameAnalytics>();
    Ref<GamesServices> gamesServices = make<GamesServices>();
    Ref<GameCenter> gameCenter = make<GameCenter>();
    Ref<Steamworks> steamworks = make<Steamworks>();
    Ref<MobileKit> mobileKit = make<MobileKit>();

    // The one with the accounts of a platform, which need not be the one that the game runs on.
    AccountService& accounts(int platform);
    std::map<int, std::unique_ptr<AccountService>> accountServices;
};

// Those of the platform that AppInfo names.
Services& services();
// Begins anew on another platform.
void startServices();
