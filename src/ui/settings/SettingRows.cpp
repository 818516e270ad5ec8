#include "ui/settings/SettingRows.h"

#include "model/character/Character.h"
#include "model/familiar/FamiliarBook.h"
#include "model/language/TextKey.h"
#include "model/mount/MountBook.h"
#include "model/rarity/RarityBook.h"
#include "model/utility/SaveState.h"

namespace {

using Getter = bool (SaveState::*)() const;
using Setter = void (SaveState::*)(const bool&);

SettingRow deviceOption(TextKey label, Getter get, Setter set) {
    return {label(), [=] { return (saveState().*get)(); }, [=](bool on) { (saveState().*set)(on); }};
}

// For a flag that says what is switched off.
SettingRow invertedOption(TextKey label, Getter get, Setter set) {
    return {label(), [=] { return !(saveState().*get)(); }, [=](bool on) { (saveState().*set)(!on); }};
}

SettingRow serverOption(TextKey label, const bool& (Character::*get)() const, void (Character::*set)(bool)) {
    return {.label = label(),
            .read = [=] { return (me().*get)(); },
            .write = [=](bool on) { (me().*set)(on); },
            .onServer = true};
}

SettingRow subOption(SettingRow row) {
    row.indented = true;
    return row;
}

SettingRow shownIf(bool shown, SettingRow row) {
    row.shown = shown;
    return row;
}

// The boxes of one list that the device keeps for each character.
struct FlagList {
    SaveState::Flags (SaveState::*get)(int) const;
    void (SaveState::*change)(int, const std::function<void(SaveState::Flags&)>&);
    // The index of each box's entry, and its label.
    std::vector<std::pair<int, std::string>> entries;

    bool read(int index) const {
        const SaveState::Flags flags = (saveState().*get)(me().id());
        return index >= int(flags.size()) || flags[index].value_or(true);
    }
    void write(int changed, bool on) const {
        (saveState().*change)(me().id(), [&](SaveState::Flags& flags) {
            for (const auto& [index, label] : entries) {
                flags.resize(std::max<std::size_t>(flags.size(), index + 1));
                flags[index] = index == changed ? on : flags[index].value_or(true);
            }
        });
    }
};

void addFlagList(std::vector<SettingRow>& rows, const SettingRow& master, const FlagList& list) {
    rows.push_back(master);
    for (const auto& entry : list.entries)
        rows.push_back({.label = entry.second,
                        .read = [list, index = entry.first] { return list.read(index); },
                        .write = [list, index = entry.first](bool on) { list.write(index, on); },
                        .indented = true});
}

template <class Test>
std::vector<std::pair<int, std::string>> rarityEntries(Test wanted) {
    std::vector<std::pair<int, std::string>> entries;
    for (const Ref<RarityRef>& rarity : RarityBook::rows())
        if (wanted(rarity))
            entries.emplace_back(rarity->id, rarity->coloredName());
    return entries;
}

bool hasFamiliars(const Ref<RarityRef>& rarity) {
    return std::ranges::any_of(FamiliarBook::rows(), [&](const Ref<FamiliarRef>& familiar) {
        return familiar->obtainable && familiar->rarityRef() == rarity;
    });
}

bool soldByMerchants(const Ref<RarityRef>& rarity) {
    return rarity->id >= 2 && rarity->id <= 4;
}

}  // namespace

std::vector<SettingRow> getSettingRows() {
    using S = SaveState;
    using C = Character;
    std::vector<SettingRow> rows = {
        deviceOption("ui_auto_pilot_death_disable"_text, &S::autoPilotDeathDisable, &S::setAutoPilotDeathDisable),
        deviceOption("ui_ignore_boss"_text, &S::ignoreBoss, &S::setIgnoreBoss),
        deviceOption("ui_ignore_shrines"_text, &S::ignoreShrines, &S::setIgnoreShrines),
        serverOption("ui_show_helm"_text, &C::showHelm, &C::setShowHelm),
        shownIf(MountBook::size() > 0, serverOption("ui_show_mount"_text, &C::showMount, &C::setShowMount)),
        invertedOption("ui_notifications"_text, &S::notificationsDisabled, &S::setNotificationsDisabled),
        subOption(deviceOption("ui_friends"_text, &S::notificationsFriend, &S::setNotificationsFriend)),
        subOption(deviceOption("ui_guild"_text, &S::notificationsGuild, &S::setNotificationsGuild)),
        subOption(deviceOption("ui_other"_text, &S::notificationsOther, &S::setNotificationsOther)),
        shownIf(
            AppInfo::allowAppNotifications(),
            invertedOption("ui_app_notifications"_text, &S::appNotificationsDisabled, &S::setAppNotificationsDisabled)),
        serverOption("ui_friend_requests"_text, &C::friendRequestsEnabled, &C::setFriendRequestsEnabled),
        serverOption("ui_duel_requests"_text, &C::duelRequestsEnabled, &C::setDuelRequestsEnabled),
        deviceOption("ui_brawl_requests"_text, &S::brawlRequests, &S::setBrawlRequests),
        subOption(deviceOption("ui_friends"_text, &S::brawlRequestsFriend, &S::setBrawlRequestsFriend)),
        subOption(deviceOption("ui_guild"_text, &S::brawlRequestsGuild, &S::setBrawlRequestsGuild)),
        subOption(deviceOption("ui_other"_text, &S::brawlRequestsOther, &S::setBrawlRequestsOther)),
        serverOption("ui_auto_pilot"_text, &C::autoPilot, &C::setAutoPilot),
        deviceOption("ui_auto_enrage"_text, &S::autoEnrage, &S::setAutoEnrage),
        shownIf(AppInfo::adsAvailable(), invertedOption("ui_video_ads"_text, &S::adsDisabled, &S::setAdsDisabled)),
        deviceOption("ui_reduced_effects"_text, &S::reducedEffects, &S::setReducedEffects),
        deviceOption("ui_battle_text"_text, &S::battleText, &S::setBattleText),
        deviceOption("ui_battle_bar_overlay"_text, &S::battleBarOverlay, &S::setBattleBarOverlay),
        serverOption("ui_world_chat"_text, &C::chatEnabled, &C::setChatEnabled),
    };
    addFlagList(rows, deviceOption("ui_animations"_text, &S::animations, &S::setAnimations),
                {&S::getAnimationsTypes,
                 &S::changeAnimationsTypes,
                 {{S::ANIMATION_TYPE_FUSION, "ui_fusion"_text()},
                  {S::ANIMATION_TYPE_VICTORY, "battle_victory"_text()},
                  {S::ANIMATION_TYPE_BATTLE, "ui_battle"_text()}}});
    addFlagList(rows, deviceOption("ui_decline_dupes"_text, &S::declineFamiliarDupes, &S::setDeclineFamiliarDupes),
                {&S::getDeclineFamiliarRarities, &S::changeDeclineFamiliarRarities, rarityEntries(hasFamiliars)});
    addFlagList(rows, deviceOption("ui_decline_merchants"_text, &S::declineMerchants, &S::setDeclineMerchants),
                {&S::getDeclineMerchantsRarities, &S::changeDeclineMerchantsRarities, rarityEntries(soldByMerchants)});
    rows.push_back(deviceOption("ui_decline_treasures"_text, &S::declineTreasures, &S::setDeclineTreasures));
    return rows;
}
