// Moves the player in a shared room: to a pressed tile, after a held pointer, or tile by tile with the keys. An object
// that the player walks up to is used on arrival.
#pragma once

#include <cstdint>

#include "runtime/base/Object.h"

class DirectionKeys;
class GridTile;
class Instance;
class InstanceObject;
class MouseEvent;

class InstanceMovement : public Object {
public:
    // Owned by the room.
    explicit InstanceMovement(Instance& instance);
    ~InstanceMovement() override;

    // Active from the moment the room is first shown until it ends.
    void start();
    void stop();

    // Whether the player can walk.
    void setMovement(bool allowed) { _allowed = allowed; }

    // Walks to a tile, or to the nearest walkable one, and stops a number of tiles short of it. If the player is there
    // already, the target object is used at once.
    void moveToTile(GridTile* tile, int distance = 0, bool marker = true);
    // Walks up to an object and uses it.
    void moveToObject(InstanceObject& object);
    // The same with an object of a type, the nearest one or any. False when there is none.
    enum Choice { ANY, CLOSEST };
    bool moveToObjectRefType(int type, Choice choice);

private:
    void onPress(const MouseEvent& event);
    void onRelease();
    void onFrame();
    bool checkDirection();
    void checkHold();
    void letGo();
    void onArrival();

    Instance& _instance;
    bool _allowed = true;
    // The object that the player is walking to.
    Weak<InstanceObject> _target;
    // Since when the ground is being pressed, on the run clock.
    std::int64_t _held = 0;
    bool _holding = false;
    // The last tile that the pointer has led to.
    GridTile* _mouseTile = nullptr;
    const Ref<DirectionKeys> _keys;
};
