// One member of a party on a dungeon run: a player or a familiar, with what it has left of health and potions.
#pragma once

#include <string>

#include "runtime/base/EventDispatcher.h"

class Asset;
class CharacterData;
class FamiliarRef;
class Message;

// Sends DungeonEvents.
class DungeonEntity : public EventDispatcher {
public:
    enum Type { TYPE_PLAYER = 1, TYPE_FAMILIAR = 3 };

    explicit DungeonEntity(const Message& record);
    ~DungeonEntity() override;

    // Messages name the member by its index, whatever its place in the party.
    const int index;
    // The id and type of a character or a familiar.
    const int id, type;

    // Takes health, shield, meter and potions.
    void setValues(const Message& message);
    // Takes health, shield, meter and the profile.
    void update(const Message& message);
    void setConsumables(int consumables);

    int healthCurrent() const { return _healthCurrent; }
    int healthTotal() const { return _healthTotal; }
    int shieldCurrent() const { return _shieldCurrent; }
    int shieldTotal() const { return _shieldTotal; }
    int meter() const { return _meter; }
    // How many potions it may still take on this run.
    int consumables() const { return _consumables; }
    bool isDead() const { return _healthCurrent <= 0; }
    // Null for a familiar.
    const Ref<CharacterData>& characterData() const { return _characterData; }

    // The name as HTML.
    std::string name() const;
    // The figure and the face; null for a member that has none.
    Ref<Asset> getAsset(double scale) const;
    Ref<Asset> getIconAsset(double scale) const;

private:
    void setBars(const Message& message);
    Ref<FamiliarRef> familiarRef() const;

    Ref<CharacterData> _characterData;
    int _healthCurrent = 0, _healthTotal = 0, _shieldCurrent = 0, _shieldTotal = 0, _meter = 0, _consumables = 0;
};
