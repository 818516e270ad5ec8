// What a room of a dungeon holds: an enemy, the boss, a treasure, a shrine, loot, a merchant or an advert.
#pragma once

#include "model/item/ItemData.h"
#include "ui/grid/GridFigure.h"

class Dungeon;
class DungeonNode;
class DungeonObjectRef;
class EncounterRef;
class NPCRef;
class Timer;

class DungeonObject : public GridFigure {
public:
    enum Type { TYPE_ENEMY, TYPE_TREASURE, TYPE_BOSS, TYPE_SHRINE, TYPE_LOOTABLE, TYPE_MERCHANT, TYPE_AD };

    // Null for a record without an object, and for one that could not be used: of an unknown type, without its row in
    // the table, or a merchant with nothing to sell.
    static Ref<DungeonObject> fromMessage(const Message& record);
    DungeonObject(const Message& record, const Ref<DungeonObjectRef>& row);
    ~DungeonObject() override;

    static std::string getTypeName(int type);

    const int id, type;
    // Null for an enemy and for the boss.
    const Ref<DungeonObjectRef> objectRef;
    // What it sells or gives.
    const ItemDatas items;

    // Chooses its tile in the room, and starts to wander if it can.
    void setDungeon(Dungeon& dungeon, DungeonNode& node);
    // Joins the grid, with its art.
    void appear();
    DungeonNode* node() const;
    // Null for all but enemies and the boss, and for those that the dungeon's table lacks.
    Ref<EncounterRef> encounter() const;

    bool collision() const;
    bool instant() const;
    bool clickable() const;
    int distance() const;
    // How many tiles before it a party stops.
    int pathDistance() const { return type == TYPE_MERCHANT ? 1 : 0; }
    // Whether the player's settings make the auto-pilot pass it by, and let the run count as cleared without it.
    bool ignorePath() const;
    bool ignoreClear() const;

    // Ends its wandering for good.
    void stopPathing();
    // It stays in sight, used up.
    void deactivate();
    // Takes it off the grid.
    void destroy();
    void clear() override;

private:
    bool canPath() const { return !objectRef || type == TYPE_MERCHANT; }
    GridTile* chooseTile() const;
    Ref<Asset> chooseAsset() const;
    void loadAssets() override;
    void loadArt();
    void onArtLoaded();
    void startWandering();
    void wander();

    const std::vector<Ref<NPCRef>> _npcs;
    Weak<Dungeon> _dungeon;
    Weak<DungeonNode> _node;
    Ref<Timer> _wanderTimer;
    // Transparent, so that a finger need not meet an opaque pixel.
    const Ref<Shape> _surface = make<Shape>();

    Clip& loadingIcon = part<Clip>("loadingIcon");
};
