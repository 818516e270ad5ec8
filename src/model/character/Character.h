// The logged-in player's character, as the server has described it. Replies change it, and screens listen for its
// CharacterEvents.
//
// It holds what several features use; a plain value is one line in CharacterFields.inc. What a single feature keeps
// until the logout is a LoginPart of its own (see Me.h).
#pragma once

#include <memory>
#include <optional>

#include "model/character/CharacterData.h"
#include "model/character/ContactList.h"
#include "model/character/LoggedInPlayer.h"
#include "model/character/Me.h"
#include "model/item/ItemData.h"

class CharacterGuildData;
class ChatPlayerData;
class ConsumableModifierData;
class Counter;
class Deadline;
class FamiliarStable;
class Inventory;
class ShopRotation;
class Teams;
class Timer;
class UserData;
class ZoneNodeDifficultyRef;
class ZoneRef;
class Zones;
struct CharacterMonthCardData;
struct TeammateData;
struct TeamRules;

class Character : public EventDispatcher, public LoggedInPlayer {
public:
    // Milliseconds since 1970; empty for never.
    using Date = std::optional<std::int64_t>;

    // Reads the login record. Missing values stay empty and are logged.
    static Ref<Character> fromMessage(const Message& record);
    explicit Character(const Message& record);
    ~Character() override;
    // The settings that the server keeps: for CharacterDALC::doSaveConfig(*character).
    void toMessage(Message& message) const;
    // Stops the character's timers, since it may be held beyond the logout.
    void clear();

    // Finds or makes a part of this login. Call mine<T>() of Me.h instead.
    LoginPart& findPart(const std::type_info& type, Ref<LoginPart> (*create)(const Message& record));

    // The public part of the character: always the same object, kept up to date.
    const Ref<CharacterData> data;
    // These objects are never replaced, so screens can listen to them.
    const Ref<Equipment> equipment;
    const Ref<Enchants> enchants;
    const Ref<Mounts> mounts;
    const Ref<Teams> teams;
    const Ref<Zones> zones;

    int id() const override { return data->charID; }
    int level() const override { return data->level; }
    void setLevel(int level);
    std::int64_t exp() const { return _exp; }
    // Raises the level to match the experience; never lowers it.
    void setExp(std::int64_t exp);
    // The experience at which a level begins, and the level for an amount of experience.
    static double getLevelExp(int level);
    static int getExpLevel(double exp);

    // The stats with those of equipment, enchants and mount.
    CharacterStats getTotalStats() const;
    // All bonuses that are active now.
    GameModifiers getModifiers() const;
    double getGameModifierValueTotal(int type) const;
    // Scales another's stats to this character's total.
    CharacterStats getStatBalance(const CharacterStats& stats) const;

    // The currencies that refill over time, and the shop's rotating offers.
    const Ref<Counter> energy, tickets, shards, tokens, badges;
    const Ref<ShopRotation> shopRotation;
    int shopRotationID() const override;
    // Sets the time since an advert became available, negative until then. AD_READY follows when it reaches 0.
    void setAdMilliseconds(double milliseconds);
    // The time left on the new-player offer; 0 without one.
    double nbpMilliseconds() const;
    // Sets the interval of update requests; 0 or less turns them off.
    void setUpdateMilliseconds(double milliseconds);
    // Apply the counters, and the gold and credits, that a reply contains.
    void checkTimerChanges(const Message& message);
    // With `update`, a change also refreshes the common fields of analytics reports.
    void checkCurrencyChanges(const Message& message, bool update = false);

    // Currencies are fields of the character, and all other items are in the inventory. These operations cover both.
    const Ref<Inventory> inventory;
    int getItemQty(const ItemRef& item) const override;
    int getItemTypeQty(int itemType) const override;
    bool hasOwnedItem(const ItemRef& item) const override;
    bool getItemLocked(const ItemRef& item) const;
    // The server may remove more than the character has.
    void addItems(const ItemDatas& items);
    void removeItems(const ItemDatas& items);
    // Applies whichever a reply has of: the worn equipment, the added items, the removed items, in this order.
    void applyItemChanges(const Message& reply);
    // Sets the quantities of these items in the inventory.
    void updateInventoryItems(const ItemDatas& items);

    ContactList<UserData> friends;
    ContactList<CharacterData> requests;
    ContactList<ChatPlayerData> chatIgnores;
    // Returns null for a character without a guild.
    const Ref<CharacterGuildData>& guildData() const { return _guildData; }
    void setGuildData(const Ref<CharacterGuildData>& guildData);
    int getGuildMemberLimit() const override;
    // Returns a friend or guild member, or null.
    Ref<UserData> getContact(int charID) const;
    void setPlayerOnline(int charID, bool online);
    // The candidates for a team. A familiar is listed once for each copy owned.
    std::vector<TeammateData> getTeammates(const TeamRules& rules) const;

    // The highest zone of the map that is completed, and the tier that follows from it.
    int zoneCompleted() const { return data->zoneCompleted; }
    int tier() const { return data->tier(); }
    // Counts a successful run on the map. The server has done so too, but only tells at the next login.
    void addCompletion(const ZoneNodeDifficultyRef& entry);
    // The zone at which the map opens.
    Ref<ZoneRef> getZoneRef() const;
    bool zoneIsCompleted(int zoneID) const override;
    bool zoneIsUnlocked(int zoneID) const override;
    bool nodeIsCompleted(int zoneID, int nodeID) const override;
    bool nodeIsUnlocked(int zoneID, int nodeID) const override;
    int getTotalStars() const override;
    bool hasFriends() const override;
    bool hasGuild() const override { return _guildData != nullptr; }

    // The first inventory item that is better than the one worn in its slot.
    Ref<EquipmentRef> getUpgradeEquipment() const;
    // The runes in the inventory that fit a slot and have never been in it.
    ItemDatas getAvailableRunes(int slot) const;
    // The number of collectable familiar kinds that the character owns.
    int getFamiliarCount() const;
    // The active effects that share a bonus with the given ones.
    std::vector<Ref<ConsumableModifierData>> getConsumableModifiersWithMatchingModifiers(
        const GameModifiers& modifiers) const;
    // Whether an account of a platform is linked to the character.
    bool hasPlatform(int platform) const;
    // Whether the player must choose a name or looks before going on.
    bool getForceCharacterCustomize() const;

    // Each plain value has a line in CharacterFields.inc, an operation of the same name, and one that sets it:
    //
    //   character->setPoints(character->points() - 1);
#define SEEN(TYPE, NAME, SETTER, EVENT) \
    const TYPE& NAME() const;           \
    void SETTER(TYPE value);
#define OWN(TYPE, NAME, SETTER, EVENT, VALUE) SEEN(TYPE, NAME, SETTER, EVENT)
#include "model/character/CharacterFields.inc"
#undef SEEN
#undef OWN

private:
    struct Own;

    void tell(CharacterEvent::Type change);
    Ref<Counter> getCounter(int currencyID) const;
    void addCurrency(int currencyID, int quantity);
    void onAdReady();
    void onUpdate();

    const std::unique_ptr<Own> _own;
    const Message _record;
    std::vector<std::pair<const std::type_info*, Ref<LoginPart>>> _parts;
    std::int64_t _exp = 0;
    Ref<CharacterGuildData> _guildData;
    Ref<Deadline> _adTimer;
    Ref<Timer> _updateTimer;
};
