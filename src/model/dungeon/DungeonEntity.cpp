/*
 * Holds a party member's state as the server last sent it and tells listeners when it is set.
 * setValues() and update() share setBars(); the first adds the potions, the second a fresh
 * profile. Name and pictures come from the profile for a player and from the familiar book for a
 * familiar.
 */
#include "model/dungeon/DungeonEntity.h"

#include "events/dungeon/DungeonEvent.h"
#include "model/assets/ImageAsset.h"
#include "model/character/CharacterData.h"
#include "model/familiar/FamiliarBook.h"
#include "server/DungeonConstants.h"
#include "ui/character/CharacterDisplay.h"

DungeonEntity::DungeonEntity(const Message& record)
    : index(record.get(ServerConstants::DUNGEON_ENTITY_INDEX)),
      id(record.get(ServerConstants::DUNGEON_ENTITY_ID)),
      type(record.get(ServerConstants::DUNGEON_ENTITY_TYPE)),
      _characterData(CharacterData::fromMessage(record)) {
    setValues(record);
}

// Defined here because the header only declares CharacterData, which must be complete to release
// it.
DungeonEntity::~DungeonEntity() = default;

void DungeonEntity::setValues(const Message& message) {
    setBars(message);
    setConsumables(message.get(ServerConstants::DUNGEON_ENTITY_CONSUMABLES));
}

void DungeonEntity::update(const Message& message) {
    setBars(message);
    // Replaced after the bars: listeners to their events still find the old profile, those to
    // ENTITY_UPDATE the new one.
    _characterData = CharacterData::fromMessage(message);
    dispatchEvent(DungeonEvent::ENTITY_UPDATE);
}

// Each event goes out as soon as its own values are set, so a listener to ENTITY_HEALTH still
// reads the old shield and meter.
void DungeonEntity::setBars(const Message& message) {
    _healthCurrent = message.get(ServerConstants::DUNGEON_ENTITY_HEALTH_CURRENT);
    _healthTotal = message.get(ServerConstants::DUNGEON_ENTITY_HEALTH_TOTAL);
    dispatchEvent(DungeonEvent::ENTITY_HEALTH);
    _shieldCurrent = message.get(ServerConstants::DUNGEON_ENTITY_SHIELD_CURRENT);
    _shieldTotal = message.get(ServerConstants::DUNGEON_ENTITY_SHIELD_TOTAL);
    dispatchEvent(DungeonEvent::ENTITY_SHIELD);
    _meter = message.get(ServerConstants::DUNGEON_ENTITY_METER);
    dispatchEvent(DungeonEvent::ENTITY_METER);
}

void DungeonEntity::setConsumables(int consumables) {
    _consumables = consumables;
    dispatchEvent(DungeonEvent::CONSUMABLE_CHANGE);
}

Ref<FamiliarRef> DungeonEntity::familiarRef() const {
    // The id names a familiar only with this type, so the type is tested first.
    return type == TYPE_FAMILIAR ? FamiliarBook::lookup(id) : nullptr;
}

std::string DungeonEntity::name() const {
    if (type == TYPE_PLAYER && _characterData)
        return _characterData->parsedName();
    const Ref<FamiliarRef> familiar = familiarRef();
    return familiar ? familiar->coloredName() : "???";
}

Ref<Asset> DungeonEntity::getAsset(double scale) const {
    if (type == TYPE_PLAYER && _characterData)
        return _characterData->toCharacterDisplay(scale, true);
    const Ref<FamiliarRef> familiar = familiarRef();
    return familiar ? familiar->getDisplayAsset(true, scale) : nullptr;
}

Ref<Asset> DungeonEntity::getIconAsset(double scale) const {
    if (type == TYPE_PLAYER && _characterData)
        return _characterData->toCharacterDisplay()->convertToIcon(true, scale);
    const Ref<FamiliarRef> familiar = familiarRef();
    return familiar ? familiar->getIconAsset(true, scale) : nullptr;
}
