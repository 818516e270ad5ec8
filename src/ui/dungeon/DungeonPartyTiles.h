// The column of tiles for the player's party during a run. A click on a tile offers a potion for that member, and a
// drag onto another tile swaps the two in the party's order.
#pragma once

#include "ui/game/GameSprite.h"

class DragSwap;
class Dungeon;
class DungeonEntity;
class DungeonEntityTile;

class DungeonPartyTiles : public GameSprite {
public:
    // The first tile stands at `anchor` in the dungeon's layout, the last one no lower than `end`.
    DungeonPartyTiles(Dungeon& dungeon, DisplayObject& anchor, DisplayObject& end);
    ~DungeonPartyTiles() override;

    // Null for a member of another party.
    DungeonEntityTile* tileOf(const DungeonEntity& entity) const;
    // Puts the tiles in the party's order.
    void update() override;
    void setLocked(bool locked);
    void clear() override;

private:
    void swap(DisplayObject& dragged, DisplayObject& target);
    void offerPotions(const Ref<DungeonEntity>& entity);

    Dungeon& _dungeon;
    DisplayObject &_anchor, &_end;
    std::vector<Ref<DungeonEntityTile>> _tiles;
    const Ref<DragSwap> _drag;
};
