#include "model/achievement/Achievements.h"

#include "model/achievement/AchievementBook.h"
#include "model/character/Character.h"
#include "model/familiar/FamiliarBook.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"

namespace {

void reportToGamesServices(const std::vector<GamesServices::Achievement>& loaded) {
    GamesServices& kit = *services().gamesServices;
    for (const GamesServices::Achievement& entry : loaded) {
        const Ref<AchievementRef> achievement =
            entry.id.empty() ? nullptr : AchievementBook::lookupAchievementID(entry.id);
        if (!achievement)
            continue;
        const int steps = std::min(achievement->getSteps(), entry.totalSteps);
        if (steps > 0 && steps > entry.currentSteps)
            kit.setSteps(entry.id, steps);
        if (!achievement->getCompleted())
            continue;
        if (steps <= 0)
            kit.unlock(entry.id);
        for (const Ref<AchievementRef>& next : achievement->getRevealRefs())
            kit.reveal(next->achievementID);
    }
}

void reportToGameCenter(const std::vector<std::string>& loaded) {
    for (const std::string& id : loaded)
        if (const Ref<AchievementRef> achievement = id.empty() ? nullptr : AchievementBook::lookupAchievementID(id))
            services().gameCenter->reportAchievement(id, achievement->getCompletePercentage() * 100);
}

void reportToSteam() {
    Steamworks& store = *services().steamworks;
    if (!store.isReady())
        return;
    for (const Ref<AchievementRef>& achievement : AchievementBook::rows())
        if (achievement->getCompleted())
            store.setAchievement(achievement->achievementID);
    store.setStatInt("level", me().level());
    store.setStatInt("familiar", FamiliarBook::getOwnedCount());
    store.setStatInt("zone", me().zoneCompleted());
    store.setStatInt("stars", me().getTotalStars());
}

}  // namespace

void updateAchievements() {
    if (!loggedIn() || !AppInfo::allowAchievements())
        return;
    if (AppInfo::platform() == AppInfo::PLATFORM_ANDROID)
        services().gamesServices->loadAchievements(&me(), reportToGamesServices);
    else if (AppInfo::platform() == AppInfo::PLATFORM_IOS)
        services().gameCenter->loadAchievements(&me(), reportToGameCenter);
    else if (AppInfo::platform() == AppInfo::PLATFORM_STEAM)
        reportToSteam();
}
