// The interface through which data rows query the logged-in player. Character implements it.
#pragma once

class EquipmentRef;
class ItemRef;

class LoggedInPlayer {
public:
    // Null before the login and after the logout.
    static const LoggedInPlayer* current() { return _current; }
    static void setCurrent(const LoggedInPlayer* player) { _current = player; }

    virtual int id() const = 0;
    virtual int level() const = 0;
    // How many the player has, currencies included.
    virtual int getItemQty(const ItemRef& item) const = 0;
    // Returns how many items of a type the player has, all together.
    virtual int getItemTypeQty(int itemType) const = 0;
    // Whether the player has ever owned the item, even at quantity 0.
    virtual bool hasOwnedItem(const ItemRef& item) const = 0;
    // The player's current shop rotation; negative for none.
    virtual int shopRotationID() const = 0;

    // Progress on the zone map.
    virtual bool zoneIsCompleted(int zoneID) const = 0;
    virtual bool zoneIsUnlocked(int zoneID) const = 0;
    virtual bool nodeIsCompleted(int zoneID, int nodeID) const = 0;
    virtual bool nodeIsUnlocked(int zoneID, int nodeID) const = 0;
    virtual int getTotalStars() const = 0;

    virtual bool hasFriends() const = 0;
    virtual bool hasGuild() const = 0;
    // How many members the player's guild can have.
    virtual int getGuildMemberLimit() const = 0;

protected:
    ~LoggedInPlayer() {
        if (_current == this)
            _current = nullptr;
    }

private:
    static inline const LoggedInPlayer* _current = nullptr;
};
