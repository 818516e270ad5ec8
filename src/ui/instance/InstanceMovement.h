// How the player walks in a shared room: to where he presses, on towards a pointer that he holds down, and tile by tile
// with the keys. Whoever walks up to something uses it on arrival.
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
    // It belongs to the room.
    explicit InstanceMovement(Instance& instance);
    ~InstanceMovement() override;

    // From the first time that the room is seen to its end.
    void start();
    void stop();

    // Whether the player can walk.
    void setMovement(bool allowed) { _allowed = allowed; }

    // Sets out for a tile, or for the nearest one that can be walked on, and stops some tiles before it. Whoever is
    // there already uses what he has walked up to.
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
    // What the player walks up to.
    Weak<InstanceObject> _target;
    // Since when the ground is being pressed, on the run clock.
    std::int64_t _held = 0;
    bool _holding = false;
    // The last tile that the pointer has led to.
    GridTile* _mouseTile = nullptr;
    const Ref<DirectionKeys> _keys;
};
