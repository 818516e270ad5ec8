// Something in a dungeon that can be used: a treasure, a shrine, loot, a merchant or an advert.
#pragma once

#include "model/assets/AssetDisplayRef.h"
#include "model/assets/AssetURL.h"
#include "model/book/BaseRef.h"

class DungeonObjectRef : public BaseRef {
public:
    DungeonObjectRef(int id, const XMLReader& row)
        : BaseRef(id, row),
          displayRef(AssetDisplayRef::fromXML(row, AssetURL::DUNGEON_OBJECT)),
          collision(row["collision"].flag(true)),
          spread(row["spread"].integer()),
          distance(row["distance"].integer()),
          instant(row["instant"].flag(false)),
          clickable(row["clickable"].flag(true)),
          locked(row["locked"].flagWord(false)) {}

    // Null for a row without art.
    const Ref<AssetDisplayRef> displayRef;
    // Whether it blocks its tile.
    const bool collision;
    // Where it stands: 0 in the middle of its room, 1 on one of the nine middle tiles, more anywhere in the room.
    const int spread;
    // Above 0, an instant object is also taken from the tiles around it, and flies to the party.
    const int distance;
    // Whether it is picked up in passing, without waiting for the server.
    const bool instant;
    const bool clickable;
    // Whether a treasure needs a key.
    const bool locked;

protected:
    std::string assetFolder() const override { return AssetURL::DUNGEON_OBJECT; }
};
