// What everybody may see of a character: who it is, how it looks, what it wears, and how strong that makes it. The
// server sends it with everything that shows other players. The player's own follows the Character that it belongs to,
// and is changed only by that.
#pragma once

#include "model/ability/AbilityRef.h"
#include "model/character/CharacterGuildInfo.h"
#include "model/character/CharacterStats.h"
#include "model/game/GameModifier.h"
#include "server/ServerConstants.h"

class CharacterDisplay;
class Enchants;
class Equipment;
class EquipmentRef;
class Mounts;
class Runes;

class CharacterData : public Object {
public:
    // Nothing for a message that tells of no character.
    static Ref<CharacterData> fromMessage(const Message& message);
    // The characters in a list of a message, or records that each begin with one.
    template <class Record = CharacterData>
    static std::vector<Ref<Record>> listFromMessage(const Message& message, ServerConstants::ObjectsKey key) {
        std::vector<Ref<Record>> records;
        for (const Message& entry : message.get(key))
            if (isIn(entry))
                records.push_back(make<Record>(entry));
        return records;
    }

    explicit CharacterData(const Message& record);
    ~CharacterData() override;

    const int charID;
    std::string name;
    // "M" or "F".
    std::string gender;
    int hairID, hairColorID, skinColorID;
    int level;
    // The points that the player has spent on each.
    CharacterStats stats;
    // The highest zone of the map that is completed.
    int zoneCompleted;
    // Whether the figure wears its helmet and rides its mount.
    bool showHelm, showMount;
    // All four are always there, empty if need be.
    const Ref<Equipment> equipment;
    Ref<Runes> runes;
    const Ref<Enchants> enchants;
    const Ref<Mounts> mounts;
    CharacterGuildInfo guildInfo;

    // What a mount's strength depends on.
    int tier() const { return zoneCompleted + 1; }
    // With all that it wears and rides.
    CharacterStats getTotalStats() const;
    // The bonuses that others can see. The player's own character knows of more.
    GameModifiers getModifiers() const;
    Abilities getAbilities() const;

    // A new figure as the character looks now. With some things in place of those that it wears of the same type.
    Ref<CharacterDisplay> toCharacterDisplay(double scale = 3, bool displayMount = false,
                                             const std::vector<Ref<EquipmentRef>>& instead = {}) const;

    // Since the last login, growing by itself.
    double loginMilliseconds() const;
    void setLoginMilliseconds(double milliseconds);
    // "Offline for 2 hours"
    std::string getLoginText(bool online = false) const;
    // Behind the initials of the guild, as HTML.
    std::string parsedName() const;

private:
    static bool isIn(const Message& message);

    // On the run clock.
    double _login;
};
