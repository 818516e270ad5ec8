/*
 * Describes each check box of the general settings as data: a label, a way to read it and a way to
 * write it. Small helpers build a row for one kind of storage, and wrappers such as subOption()
 * and shownIf() adjust it. getSettingRows() puts the rows in the order of the screen. The
 * functions look up SaveState or the character when they are called, so a row holds no value of
 * its own.
 */
#include "ui/settings/SettingRows.h"

#include "model/character/Character.h"
#include "model/familiar/FamiliarBook.h"
#include "model/language/LanguageLink.h"
#include "model/mount/MountBook.h"
#include "model/rarity/RarityBook.h"
#include "model/utility/SaveState.h"

namespace {

using Getter = bool (SaveState::*)() const;
using Setter = void (SaveState::*)(const bool&);

// The label is turned into text here, at once, while the value is fetched at each read.
SettingRow deviceOption(TextKey label, Getter get, Setter set) {
    return {label(), [=] { return (saveState().*get)(); }, [=](bool on) { (saveState().*set)(on); }};
}

// For a flag that says what is switched off.
SettingRow invertedOption(TextKey label, Getter get, Setter set) {
    // Both directions are flipped: a stored false shows a ticked box, and unticking it stores
    // true.
    return {label(), [=] { return !(saveState().*get)(); }, [=](bool on) { (saveState().*set)(!on); }};
}

// Marked onServer so that the panel holds the write back until the settings are closed.
SettingRow serverOption(TextKey label, const bool& (Character::*get)() const, void (Character::*set)(bool)) {
    return {.label = label(),
            .read = [=] { return (me().*get)(); },
            .write = [=](bool on) { (me().*set)(on); },
            .onServer = true};
}

// Works on its own copy of the row. The result depends on the nearest unindented row above it, so
// its place in the list matters.
SettingRow subOption(SettingRow row) {
    row.indented = true;
    return row;
}

// A hidden row stays in the list instead of being dropped, and the panel decides what to do with
// it.
SettingRow shownIf(bool shown, SettingRow row) {
    row.shown = shown;
    return row;
}

// The boxes of one list that the device keeps for each character.
struct FlagList {
    // These two members say which stored list is meant, so the same read and write serve
    // animations, familiars and merchants.
    SaveState::Flags (SaveState::*get)(int) const;
    void (SaveState::*change)(int, const std::function<void(SaveState::Flags&)>&);
    // The index of each box's entry, and its label.
    std::vector<std::pair<int, std::string>> entries;

    // An entry that is missing or unset counts as ticked. With the flags {unset, false}, index 0
    // reads true, index 1 false and index 2 true.
    bool read(int index) const {
        const SaveState::Flags flags = (saveState().*get)(me().id());
        return index >= int(flags.size()) || flags[index].value_or(true);
    }
    // Stores a value for every box of the list, not just the changed one, so that defaults become
    // explicit. With entries 2, 3 and 4 and no flags yet, write(3, false) leaves {unset, unset,
    // true, false, true}.
    void write(int changed, bool on) const {
        (saveState().*change)(me().id(), [&](SaveState::Flags& flags) {
            for (const auto& [index, label] : entries) {
                // The larger size is kept, as a plain resize to a low index would cut off flags
                // stored behind it.
                flags.resize(std::max<std::size_t>(flags.size(), index + 1));
                flags[index] = index == changed ? on : flags[index].value_or(true);
            }
        });
    }
};

// The master goes in first, because the panel ties indented rows to the box above them. Each
// function keeps its own copy of the list, since callers pass a temporary. Without entries only
// the master is added.
void addFlagList(std::vector<SettingRow>& rows, const SettingRow& master, const FlagList& list) {
    rows.push_back(master);
    for (const auto& entry : list.entries)
        rows.push_back({.label = entry.second,
                        .read = [list, index = entry.first] { return list.read(index); },
                        .write = [list, index = entry.first](bool on) { list.write(index, on); },
                        .indented = true});
}

// The rarity's ID becomes the index of its flag, so the position of a rarity in the book affects
// the order of the boxes but not where a choice is stored.
template <class Test>
std::vector<std::pair<int, std::string>> rarityEntries(Test wanted) {
    std::vector<std::pair<int, std::string>> entries;
    for (const Ref<RarityRef>& rarity : RarityBook::rows())
        if (wanted(rarity))
            entries.emplace_back(rarity->id, rarity->coloredName());
    return entries;
}

// A rarity whose familiars can't be obtained gets no box, as there would be nothing to decline.
bool hasFamiliars(const Ref<RarityRef>& rarity) {
    return std::ranges::any_of(FamiliarBook::rows(), [&](const Ref<FamiliarRef>& familiar) {
        return familiar->obtainable && familiar->rarityRef() == rarity;
    });
}

// Only the IDs 2, 3 and 4 pass.
bool soldByMerchants(const Ref<RarityRef>& rarity) {
    return rarity->id >= 2 && rarity->id <= 4;
}

}  // namespace

// Builds a new list at each call, so labels and the conditions for hidden rows are current when
// the panel opens.
std::vector<SettingRow> getSettingRows() {
    using S = SaveState;
    using C = Character;
    // The order carries meaning: each subOption() must directly follow its master or another row
    // of the same group. An unindented row placed between them would take over the rows below it.
    std::vector<SettingRow> rows = {
        deviceOption(lang::UI_AUTO_PILOT_DEATH_DISABLE, &S::autoPilotDeathDisable, &S::setAutoPilotDeathDisable),
        deviceOption(lang::UI_IGNORE_BOSS, &S::ignoreBoss, &S::setIgnoreBoss),
        deviceOption(lang::UI_IGNORE_SHRINES, &S::ignoreShrines, &S::setIgnoreShrines),
        serverOption(lang::UI_SHOW_HELM, &C::showHelm, &C::setShowHelm),
        shownIf(MountBook::size() > 0, serverOption(lang::UI_SHOW_MOUNT, &C::showMount, &C::setShowMount)),
        invertedOption(lang::UI_NOTIFICATIONS, &S::notificationsDisabled, &S::setNotificationsDisabled),
        subOption(deviceOption(lang::UI_FRIENDS, &S::notificationsFriend, &S::setNotificationsFriend)),
        subOption(deviceOption(lang::UI_GUILD, &S::notificationsGuild, &S::setNotificationsGuild)),
        subOption(deviceOption(lang::UI_OTHER, &S::notificationsOther, &S::setNotificationsOther)),
        shownIf(
            AppInfo::allowAppNotifications(),
            invertedOption(lang::UI_APP_NOTIFICATIONS, &S::appNotificationsDisabled, &S::setAppNotificationsDisabled)),
        serverOption(lang::UI_FRIEND_REQUESTS, &C::friendRequestsEnabled, &C::setFriendRequestsEnabled),
        serverOption(lang::UI_DUEL_REQUESTS, &C::duelRequestsEnabled, &C::setDuelRequestsEnabled),
        deviceOption(lang::UI_BRAWL_REQUESTS, &S::brawlRequests, &S::setBrawlRequests),
        subOption(deviceOption(lang::UI_FRIENDS, &S::brawlRequestsFriend, &S::setBrawlRequestsFriend)),
        subOption(deviceOption(lang::UI_GUILD, &S::brawlRequestsGuild, &S::setBrawlRequestsGuild)),
        subOption(deviceOption(lang::UI_OTHER, &S::brawlRequestsOther, &S::setBrawlRequestsOther)),
        serverOption(lang::UI_AUTO_PILOT, &C::autoPilot, &C::setAutoPilot),
        deviceOption(lang::UI_AUTO_ENRAGE, &S::autoEnrage, &S::setAutoEnrage),
        shownIf(AppInfo::adsAvailable(), invertedOption(lang::UI_VIDEO_ADS, &S::adsDisabled, &S::setAdsDisabled)),
        deviceOption(lang::UI_REDUCED_EFFECTS, &S::reducedEffects, &S::setReducedEffects),
        deviceOption(lang::UI_BATTLE_TEXT, &S::battleText, &S::setBattleText),
        deviceOption(lang::UI_BATTLE_BAR_OVERLAY, &S::battleBarOverlay, &S::setBattleBarOverlay),
        serverOption(lang::UI_WORLD_CHAT, &C::chatEnabled, &C::setChatEnabled),
    };
    // The lists come after the fixed table because the number of their rows can depend on the
    // books.
    addFlagList(rows, deviceOption(lang::UI_ANIMATIONS, &S::animations, &S::setAnimations),
                {&S::getAnimationsTypes,
                 &S::changeAnimationsTypes,
                 {{S::ANIMATION_TYPE_FUSION, lang::UI_FUSION()},
                  {S::ANIMATION_TYPE_VICTORY, lang::BATTLE_VICTORY()},
                  {S::ANIMATION_TYPE_BATTLE, lang::UI_BATTLE()}}});
    addFlagList(rows, deviceOption(lang::UI_DECLINE_DUPES, &S::declineFamiliarDupes, &S::setDeclineFamiliarDupes),
                {&S::getDeclineFamiliarRarities, &S::changeDeclineFamiliarRarities, rarityEntries(hasFamiliars)});
    addFlagList(rows, deviceOption(lang::UI_DECLINE_MERCHANTS, &S::declineMerchants, &S::setDeclineMerchants),
                {&S::getDeclineMerchantsRarities, &S::changeDeclineMerchantsRarities, rarityEntries(soldByMerchants)});
    // Unindented, so it stands on its own and doesn't follow the merchants' box above it.
    rows.push_back(deviceOption(lang::UI_DECLINE_TREASURES, &S::declineTreasures, &S::setDeclineTreasures));
    return rows;
}
