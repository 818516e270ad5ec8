// One room of a dungeon run on the screen: its art, its fog, whether the party sees it, and the object that it holds.
#pragma once

#include "model/dungeon/DungeonPlan.h"
#include "ui/game/GameSpriteContainer.h"

class Dungeon;
class DungeonFog;
class DungeonObject;
class DungeonRoomArt;
class GridTile;

class DungeonNode : public GameSpriteContainer {
public:
    // Places itself and its fog on the dungeon's grid.
    DungeonNode(Dungeon& dungeon, const DungeonRoomData& room, bool seen);
    ~DungeonNode() override;

    const DungeonRoomData& room;

    // The tile at the room's centre.
    GridTile* getTile() const;
    // One of the nine tiles around the centre.
    GridTile* getRandomCenterTile(const GridTile* excluded = nullptr) const;
    GridTile* getRandomWalkableTile() const;

    const Ref<DungeonObject>& object() const { return _object; }
    // Whether there is nothing to use here: no object, or a disabled one.
    bool empty() const;
    // Whether an enemy or the boss waits here.
    bool forced() const;
    // Puts an object into the room, or null. The former one is destroyed.
    void setObject(const Ref<DungeonObject>& object);
    // Empties the room, and leaves its object on the grid.
    Ref<DungeonObject> releaseObject();
    void disableObject();

    // Draws the room anew. The dungeon's art must have loaded.
    void updateAsset();

    // Whether the party sees the room now, and whether it ever has.
    bool vis() const { return _vis; }
    bool seen() const { return _seen; }
    void setVis(bool vis);
    // Call it when all rooms know whether they are seen.
    void updateFog();
    // Hides what lies outside the view.
    void cull();

    void clear() override;

private:
    void created() override;
    void updateObject();
    void blockTile(GridTile* tile);
    void decideOverlays();
    void removeOverlays();
    void updateLook();

    Dungeon& _dungeon;
    const Ref<DungeonFog> _fog;
    Ref<DungeonRoomArt> _art;
    std::vector<Ref<DisplayObject>> _overlays;
    Ref<DungeonObject> _object;
    // The one tile that the object keeps from being walked on.
    GridTile* _blocked = nullptr;
    bool _seen, _vis = false;
    // Whether the art's animations run.
    bool _animated = false;
};
