#include "hub/Features.h"

#include <algorithm>

#include "model/currency/CurrencyRef.h"
#include "model/game/GameRequirement.h"
#include "model/variable/VariableBook.h"
#include "ui/brawl/BrawlOpeners.h"
#include "ui/chat/ChatOpeners.h"
#include "ui/craft/CraftOpeners.h"
#include "ui/daily/DailyOpeners.h"
#include "ui/dialog/Dialogs.h"
#include "ui/enchant/EnchantOpeners.h"
#include "ui/event/EventOpeners.h"
#include "ui/familiar/FamiliarOpeners.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/friend/FriendOpeners.h"
#include "ui/fusion/FusionOpeners.h"
#include "ui/guild/GuildOpeners.h"
#include "ui/mount/MountOpeners.h"
#include "ui/news/NewsOpeners.h"
#include "ui/raid/RaidOpeners.h"
#include "ui/rune/RuneOpeners.h"
#include "ui/shop/ShopOpeners.h"
#include "ui/story/Story.h"
#include "ui/zone/ZoneOpeners.h"

namespace {

struct FeatureRow {
    Feature feature;
    int requirement;
    void (*show)();
    // The game variable that names the story dialog.
    const std::string& (*intro)() = nullptr;
    std::vector<int> currencies = {};
};

constexpr int GOLD = CurrencyRef::CURRENCY_GOLD, CREDITS = CurrencyRef::CURRENCY_CREDITS,
              ENERGY = CurrencyRef::CURRENCY_ENERGY, TICKETS = CurrencyRef::CURRENCY_TICKETS;

const FeatureRow& rowOf(Feature feature) {
    using enum Feature;
    using enum GameRequirement::Type;
    static const FeatureRow ROWS[] = {
        {ZONE, TYPE_QUEST, [] { showZoneWindow(); }},
        {PVP, TYPE_PVP, showPvPWindow, nullptr, {TICKETS, CREDITS}},
        {RIFT, TYPE_RIFTS, [] { showRiftWindow(); }, VariableBook::tutorialDialogRifts},
        {GAUNTLET, TYPE_GAUNTLET, [] { showGauntletWindow(); }, VariableBook::tutorialDialogGauntlet},
        {GVG, TYPE_GVG, [] { showGvGWindow(); }, VariableBook::tutorialDialogGvG},
        {GVE, TYPE_GVE, [] { showGvEWindow(); }, VariableBook::tutorialDialogGvE},
        {INVASION, TYPE_INVASION, [] { showInvasionWindow(); }, VariableBook::tutorialDialogInvasion},
        {LEADERBOARD, TYPE_LEADERBOARD, showLeaderboardWindow},
        {RAID, TYPE_RAID, [] { showRaidWindow(); }, VariableBook::tutorialDialogRaid},
        {BRAWL, TYPE_BRAWL, [] { showBrawlWindow(); }, VariableBook::tutorialDialogBrawl, {ENERGY}},
        {CRAFT, TYPE_CRAFT, showCraftWindow},
        {FUSION, TYPE_FUSION, [] { showFusionWindow(); }, VariableBook::tutorialDialogFusion},
        {MOUNTS, TYPE_MOUNTS, [] { showMounts(); }},
        {RUNES, TYPE_RUNE, [] { showRunesWindow(); }},
        {ENCHANTS, TYPE_ENCHANTS, [] { showEnchantsWindow(); }, VariableBook::tutorialDialogEnchants},
        {FAMILIARS, TYPE_FAMILIARS, showFamiliarsWindow},
        {FAMILIAR_STABLE, TYPE_FAMILIAR_STABLE, [] { showFamiliarStableWindow(); },
         VariableBook::tutorialDialogFamiliarStable},
        {FISHING, TYPE_FISHING, [] { showFishingWindow(); }, VariableBook::tutorialDialogFishing},
        {FISHING_SHOP, -1, [] { showFishingShop(); }, VariableBook::fishingShopDialog},
        {FISHING_MODE, TYPE_FISHING, showFishingMode},
        {GUILD, TYPE_GUILD, [] { showGuildWindow(); }},
        {FRIENDS, TYPE_FRIENDS, showFriendWindow},
        {CHAT, TYPE_CHAT, showChatWindow},
        {SHOP, TYPE_SHOP, showShopWindow, nullptr, {CREDITS, GOLD, ENERGY, TICKETS}},
        {DAILY_QUESTS, TYPE_DAILY_QUESTS, showDailyQuestWindow},
        {DAILY_REWARDS, TYPE_DAILY_REWARDS, showDailyRewardWindow},
        {NEWS, TYPE_NEWS, [] { showNewsWindow(); }},
    };
    return *std::ranges::find(ROWS, feature, &FeatureRow::feature);
}

}  // namespace

bool checkGameRequirement(int type) {
    const Ref<GameRequirement> requirement = VariableBook::getGameRequirement(type);
    if (!requirement || requirement->requirementsMet())
        return true;
    if (!showStory(requirement->getDialogLocked()))
        showError(requirement->getRequirementsText());
    return false;
}

int getFeatureRequirement(Feature feature) {
    return rowOf(feature).requirement;
}

void enterFeature(Feature feature) {
    if (checkGameRequirement(getFeatureRequirement(feature)))
        showFeature(feature);
}

void showFeature(Feature feature) {
    rowOf(feature).show();
}

void introduceFeature(Feature feature, GameScreen* parent, std::function<void(const DialogOptions& options)> show) {
    const FeatureRow& row = rowOf(feature);
    const bool hasIntro = row.intro && !row.intro().empty();
    showStoryOnce(hasIntro ? DialogBook::lookup(row.intro()) : nullptr, nullptr,
                  [&row, parent = Weak<GameScreen>(parent), show = std::move(show)] {
                      show({.parent = parent.get(), .currencies = row.currencies});
                  });
}
