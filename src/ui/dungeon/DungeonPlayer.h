// One player's party on a dungeon's grid. It is the figure of the first member; the others follow it.
#pragma once

#include "ui/grid/GridFigure.h"

class DungeonEntity;
class DungeonFollower;
class Message;

class DungeonPlayer : public GridFigure {
public:
    // Stands on the tile with its followers, and joins the grid.
    DungeonPlayer(const Message& record, Grid& grid, GridTile* tile);
    ~DungeonPlayer() override;

    const int charID;

    // In the order of the formation.
    const std::vector<Ref<DungeonEntity>>& entities() const { return _entities; }
    // By the member's index; null for an unknown one.
    DungeonEntity* getEntity(int index) const;
    // Takes the members' indices. A list that does not name each of them once changes nothing.
    void setEntityOrder(const std::vector<int>& order);
    // Gives every figure the art of the member at its place.
    void updateFormation();
    // Whether no member is alive.
    bool isDead() const;

    Point getCameraPoint() const override;
    void setPath(const std::vector<GridTile*>& path) override;
    // Takes the party and its followers off the grid.
    void leave();

private:
    void created() override;

    std::vector<Ref<DungeonEntity>> _entities;
    std::vector<Ref<DungeonFollower>> _followers;
};
