// What the client remembers on this device from run to run. Every change is written at once; reading never fails.
#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <string>
#include <vector>

#include "model/book/BaseRef.h"
#include "model/platform/AppInfo.h"

class RarityRef;

class SaveState {
public:
    // The player's choices by type number or rarity id; std::nullopt where none was made.
    using Flags = std::vector<std::optional<bool>>;
    using Texts = std::vector<std::string>;
    using Integers = std::vector<int>;

    // The animations that a character's player can switch off.
    enum AnimationType { ANIMATION_TYPE_FUSION, ANIMATION_TYPE_VICTORY, ANIMATION_TYPE_BATTLE };

    // Opens the device's store.
    SaveState();
    ~SaveState();

    // Passwords are kept in the system's credential store, for each server its own, or not at all. Setting an empty one
    // deletes it.
    std::string password() const;
    void setPassword(const std::string& password);
    std::string adminPassword() const;
    void setAdminPassword(const std::string& password);

    // Return a choice from `list`, or the default if none was made.
    static bool getAnimationsType(AnimationType type, const Flags& list) { return entry(list, type, true); }
    static bool getDeclineFamiliarRarity(const BaseRef& rarity, const Flags& list) {
        return entry(list, rarity.id, true);
    }
    static bool getDeclineMerchantsRarity(const BaseRef& rarity, const Flags& list) {
        return entry(list, rarity.id, true);
    }
    static bool getExchangeFilterRarity(const RarityRef& rarity, const Flags& list);
    static bool getExchangeFilterEquipmentType(int equipmentType, const Flags& list);
    static bool getExchangeFilterItemType(int itemType, const Flags& list);

    // The story dialogs that a character has seen, by link.
    bool getDialogSeen(int charID, const std::string& link) const;
    void setDialogSeen(int charID, const std::string& link);
    void clearDialogsSeen(int charID) { setDialogsSeen(charID, {}); }

    // Runs `changes`, and writes all that it sets in one go.
    void saveTogether(const std::function<void()>& changes);

    bool isEmpty() const;
    // Erases all saved state, including the passwords.
    void clear();

    // musicVolume() and setMusicVolume(volume), and so on.
#define SETTING(KEY, READ, WRITE, KIND, STANDARD) \
    KIND READ() const {                           \
        return load<KIND>(KEY, STANDARD);         \
    }                                             \
    void WRITE(const KIND& value) {               \
        save<KIND>(KEY, value);                   \
    }
    // getBattleSpeed(charID) and setBattleSpeed(charID, speed), and so on.
#define CHARACTER_SETTING(KEY, NAME, KIND, STANDARD)     \
    KIND get##NAME(int charID) const {                   \
        return load<KIND>(keyOf(KEY, charID), STANDARD); \
    }                                                    \
    void set##NAME(int charID, const KIND& value) {      \
        save<KIND>(keyOf(KEY, charID), value);           \
    }
    // Lists also have changeDialogsSeen(charID, edit), and so on: `edit` gets what is stored at that moment, so that
    // two clients on this device do not undo each other's changes.
#define CHARACTER_LIST(KEY, NAME, KIND)                                           \
    CHARACTER_SETTING(KEY, NAME, KIND, {})                                        \
    void change##NAME(int charID, const std::function<void(KIND & list)>& edit) { \
        change<KIND>(keyOf(KEY, charID), edit);                                   \
    }
    // getBrawlTierSelected(charID, brawl) and setBrawlTierSelected(charID, brawl, tier), and so on.
#define BRAWL_SETTING(KEY, NAME, KIND, STANDARD)                          \
    KIND get##NAME(int charID, const BaseRef& brawl) const {              \
        return load<KIND>(keyOf(keyOf(KEY, brawl.id), charID), STANDARD); \
    }                                                                     \
    void set##NAME(int charID, const BaseRef& brawl, const KIND& value) { \
        save<KIND>(keyOf(keyOf(KEY, brawl.id), charID), value);           \
    }
#include "model/utility/SavedSettings.inc"
#undef SETTING
#undef CHARACTER_SETTING
#undef CHARACTER_LIST
#undef BRAWL_SETTING

private:
    template <class Kind>
    Kind load(const std::string& key, Kind standard) const;
    template <class Kind>
    void save(const std::string& key, const Kind& value);
    template <class Kind>
    void change(const std::string& key, const std::function<void(Kind& value)>& edit);
    void write() const;
    // Adds the unsaved changes to what the file holds, and lets `edit` change the result before it is written.
    void writeChanges(std::function<void(nlohmann::json& stored)> edit = {});

    static std::string keyOf(const std::string& name, int id);
    static bool entry(const Flags& list, int index, bool standard);

    const std::filesystem::path _file;
    const std::unique_ptr<nlohmann::json> _values;
    // The changes that are not in the file yet. While it cannot be written, they wait for the next success.
    const std::unique_ptr<nlohmann::json> _unsaved;
    bool _together = false;
};

// The settings of this device, opened at the first call.
SaveState& saveState();
