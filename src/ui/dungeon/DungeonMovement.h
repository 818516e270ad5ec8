// Steers the player's party through a dungeon: by presses, a held pointer, the direction keys and the auto-pilot.
#pragma once

#include "runtime/base/Object.h"

class DirectionKeys;
class Dungeon;
class DungeonNode;
class DungeonObject;
class GridTile;
class MouseEvent;

class DungeonMovement : public Object {
public:
    explicit DungeonMovement(Dungeon& dungeon);
    ~DungeonMovement() override;

    void start();
    void stop();
    // Follows the keys or the held pointer. Called with every frame.
    void steer();

    // Stops the party. Then it asks whether to leave a cleared run, or else lets the auto-pilot choose the next object.
    void checkAutoPilot();
    // Forgets keys, pointer and target; the party rests after the step under way.
    void halt();

    // The object to be used on arrival, or null.
    DungeonObject* target() const;
    void dropTarget() { _target = {}; }

private:
    void onPress(const MouseEvent& event);
    void onAutoPilotChange();
    void endHold();
    void letGo();
    bool checkDirection();
    void checkHold();
    // Stops `distance` tiles short. It takes the party over from the auto-pilot.
    void moveToTile(GridTile* tile, int distance = 0, bool indicator = true);
    DungeonNode* getNearestObjectNode() const;

    Dungeon& _dungeon;
    const Ref<DirectionKeys> _keys;
    Weak<DungeonObject> _target;
    bool _holding = false;
    // Where the held pointer has sent the party last.
    GridTile* _mouseTile = nullptr;
};
