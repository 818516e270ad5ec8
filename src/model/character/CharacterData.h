// The public data of a character: identity, looks, equipment and stats. The server sends it wherever other players are
// shown. The player's own is changed only by its Character.
#pragma once

#include "model/ability/Abilities.h"
#include "model/character/CharacterGuildInfo.h"
#include "model/character/CharacterStats.h"
#include "model/game/GameModifier.h"
#include "runtime/net/Message.h"

class CharacterDisplay;
class Enchants;
class Equipment;
class EquipmentRef;
class Mounts;
class Runes;

class CharacterData : public Object {
public:
    // Null if the message contains no character.
    static Ref<CharacterData> fromMessage(const Message& message);
    // Reads a message's list of characters, or of records that contain one.
    template <class Record = CharacterData>
    static std::vector<Ref<Record>> listFromMessage(const Message& message, MessageKey<Messages> key) {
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
    // The points spent on each stat.
    CharacterStats stats;
    // The highest zone of the map that is completed.
    int zoneCompleted;
    // Whether the figure wears its helmet and rides its mount.
    bool showHelm, showMount;
    // These four are never null, but may be empty.
    const Ref<Equipment> equipment;
    Ref<Runes> runes;
    const Ref<Enchants> enchants;
    const Ref<Mounts> mounts;
    CharacterGuildInfo guildInfo;

    // Determines a mount's strength.
    int tier() const { return zoneCompleted + 1; }
    // Including equipment and mount.
    CharacterStats getTotalStats() const;
    // The publicly visible bonuses. The player's own Character has more.
    GameModifiers getModifiers() const;
    Abilities getAbilities() const;

    // Creates a figure with the character's current looks, optionally with some items replacing worn ones of the same
    // type.
    Ref<CharacterDisplay> toCharacterDisplay(double scale = 3, bool displayMount = false,
                                             const std::vector<Ref<EquipmentRef>>& instead = {}) const;

    // The time since the last login, as of now.
    double loginMilliseconds() const;
    void setLoginMilliseconds(double milliseconds);
    // "Offline for 2 hours"
    std::string getLoginText(bool online = false) const;
    // The name after the guild's initials, as HTML.
    std::string parsedName() const;

private:
    static bool isIn(const Message& message);

    // On the run clock.
    double _login;
};
