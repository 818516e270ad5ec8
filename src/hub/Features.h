// The features that buttons, props, news and the ends of scenes lead to: what unlocks each, the story that introduces
// it, the currencies that stand above its window, and its opener.
//
//   enterFeature(Feature::RAID);                                     a press on the raid gate
//   showFeatureWindow<RaidWindow>(Feature::RAID, parent);            the body of showRaidWindow()
#pragma once

#include "ui/dialog/DialogManager.h"

enum class Feature {
    ZONE,
    PVP,
    RIFT,
    GAUNTLET,
    GVG,
    GVE,
    INVASION,
    LEADERBOARD,
    RAID,
    BRAWL,
    CRAFT,
    FUSION,
    MOUNTS,
    RUNES,
    ENCHANTS,
    FAMILIARS,
    FAMILIAR_STABLE,
    FISHING,
    FISHING_SHOP,
    FISHING_MODE,
    GUILD,
    FRIENDS,
    CHAT,
    SHOP,
    DAILY_QUESTS,
    DAILY_REWARDS,
    NEWS
};

// Returns whether a requirement, a GameRequirement::Type, is met. If it is not, the player is told why.
bool checkGameRequirement(int type);
// The type of the feature's requirement; -1 for none.
int getFeatureRequirement(Feature feature);
// Opens a feature if it is unlocked, and otherwise explains the lock.
void enterFeature(Feature feature);
// Opens a feature without looking at its requirement.
void showFeature(Feature feature);

// Calls `show` with the feature's currencies: at once, or after its intro if the character has not seen that yet.
void introduceFeature(Feature feature, GameScreen* parent, std::function<void(const DialogOptions& options)> show);

// Shows a window made from `args` after the feature's intro, unless one of its class is open.
template <class Window, class... Args>
void showFeatureWindow(Feature feature, GameScreen* parent, Args... args) {
    if (!DialogManager::find<Window>())
        introduceFeature(feature, parent, [=](const DialogOptions& options) {
            if (!DialogManager::find<Window>())
                DialogManager::showDialog(make<Window>(args...), options);
        });
}
