// Steers the player's party through a dungeon, by hand or by the auto-pilot, which a move by hand turns off.
#pragma once

#include "ui/grid/GridMovement.h"

class Dungeon;
class DungeonNode;

class DungeonMovement : public GridMovement {
public:
    explicit DungeonMovement(Dungeon& dungeon);

    void start() override;
    // Stops the party. Then it asks whether to leave a cleared run, or else lets the auto-pilot choose the next object.
    void checkAutoPilot();
    // Call when an answer has come that may have held the auto-pilot. It goes on if the party rests.
    void resumeAutoPilot();

private:
    bool allowed() const override;
    bool press(GridObject* object) override;
    GridObject* objectOn(const GridTile& tile) const override;
    void onWalk(const GridTile& end) override;
    void use(GridObject& object) override;
    void onAutoPilotChange();
    DungeonNode* getNearestObjectNode() const;

    Dungeon& _dungeon;
};
