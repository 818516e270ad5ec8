// The logged-in player's character: everything that the server has told of it. Every answer that concerns it changes
// it, and whoever shows some of it listens for its CharacterEvents.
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
class ZoneRef;
class Zones;
struct CharacterMonthCardData;
struct TeammateData;
struct TeamRules;

class Character : public EventDispatcher, public LoggedInPlayer {
public:
    // In milliseconds since 1970; nothing for what has never been.
    using Date = std::optional<std::int64_t>;

    // From the record that every login ends with. What is missing there is empty, and the log tells of it.
    static Ref<Character> fromMessage(const Message& record);
    explicit Character(const Message& record);
    ~Character() override;
    // The settings that the server keeps: for CharacterDALC::doSaveConfig(*character).
    void toMessage(Message& message) const;
    // Ends what goes on by itself: somebody may hold the character longer than the player is logged in.
    void clear();

    // For mine<T>().
    LoginPart& findPart(const std::type_info& type, Ref<LoginPart> (*create)(const Message& record));

    // What others see of the character. It stays the same object and follows every change.
    const Ref<CharacterData> data;
    // These are never replaced. Whoever shows one of them listens to it.
    const Ref<Equipment> equipment;
    const Ref<Enchants> enchants;
    const Ref<Mounts> mounts;
    const Ref<Teams> teams;
    const Ref<Zones> zones;

    int id() const override { return data->charID; }
    int level() const override { return data->level; }
    void setLevel(int level);
    std::int64_t exp() const { return _exp; }
    // Raises the level as far as it goes, and never lowers it.
    void setExp(std::int64_t exp);
    // The experience that a level begins with, and the level that an experience is enough for.
    static double getLevelExp(int level);
    static int getExpLevel(double exp);

    // With all that it wears and rides.
    CharacterStats getTotalStats() const;
    // Every bonus that works on it now.
    GameModifiers getModifiers() const;
    double getGameModifierValueTotal(int type) const;
    // Somebody else's stats, when all are made as strong as this character.
    CharacterStats getStatBalance(const CharacterStats& stats) const;

    // Currencies that refill by themselves, and the offers of the shop that take turns.
    const Ref<Counter> energy, tickets, shards, tokens, badges;
    const Ref<ShopRotation> shopRotation;
    int shopRotationID() const override;
    // How long there has been an advert for the player; below 0 before that.
    double adMilliseconds() const;
    void setAdMilliseconds(double milliseconds);
    // What is left of the offer for new players; 0 without one.
    double nbpMilliseconds() const;
    // How often the server wants to hear from the game. Never, unless it is above 0.
    void setUpdateMilliseconds(double milliseconds);
    // Take whatever an answer says of counters, and of gold and credits.
    void checkTimerChanges(const Message& message);
    // With `update`, a change also refreshes the common fields of analytics reports.
    void checkCurrencyChanges(const Message& message, bool update = false);

    // Currencies are numbers of the character, all other items stand in the inventory. These operations know both.
    const Ref<Inventory> inventory;
    int getItemQty(const ItemRef& item) const override;
    int getItemTypeQty(int itemType) const override;
    bool hasOwnedItem(const ItemRef& item) const override;
    bool getItemLocked(const ItemRef& item) const;
    // The server may take more than there is.
    void addItems(const ItemDatas& items);
    void removeItems(const ItemDatas& items);
    // Applies whichever a reply has of: the worn equipment, the added items, the removed items, in this order.
    void applyItemChanges(const Message& reply);
    // Sets how many there are in the inventory.
    void updateInventoryItems(const ItemDatas& items);

    ContactList<UserData> friends;
    ContactList<CharacterData> requests;
    ContactList<ChatPlayerData> chatIgnores;
    // Nothing for a character without a guild.
    const Ref<CharacterGuildData>& guildData() const { return _guildData; }
    void setGuildData(const Ref<CharacterGuildData>& guildData);
    int getGuildMemberLimit() const override;
    // A friend or somebody of the guild.
    Ref<UserData> getContact(int charID) const;
    void setPlayerOnline(int charID, bool online);
    // Who could be in a team. A familiar is there as often as the character has it.
    std::vector<TeammateData> getTeammates(const TeamRules& rules) const;

    // The highest zone of the map that is completed, and the tier that follows from it.
    int zoneCompleted() const;
    int tier() const;
    // Where the map opens.
    Ref<ZoneRef> getZoneRef() const;
    bool zoneIsCompleted(int zoneID) const override;
    bool zoneIsUnlocked(int zoneID) const override;
    bool nodeIsCompleted(int zoneID, int nodeID) const override;
    bool nodeIsUnlocked(int zoneID, int nodeID) const override;
    int getTotalStars() const override;
    bool hasFriends() const override;
    bool hasGuild() const override { return _guildData != nullptr; }

    // The first piece of the inventory that is better than what its slot holds.
    Ref<EquipmentRef> getUpgradeEquipment() const;
    // What could be set into a slot for the first time.
    ItemDatas getAvailableRunes(int slot) const;
    // How many kinds of familiars it has, of those that are collected.
    int getFamiliarCount() const;
    // The effects that give the same as one of these bonuses.
    std::vector<Ref<ConsumableModifierData>> getConsumableModifiersWithMatchingModifiers(
        const GameModifiers& modifiers) const;
    // Whether an account of that platform is linked to the character.
    bool hasPlatform(int platform) const;
    // Whether the player has to choose a name or looks now.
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
    // On the run clock.
    double _adReady = 0;
    Ref<Deadline> _adTimer;
    Ref<Timer> _updateTimer;
};
