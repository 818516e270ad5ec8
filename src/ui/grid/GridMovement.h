// Steers the focus of a grid, which is the player's figure: to a pressed tile, after a held pointer, or tile by tile
// with the keys. An object that it is sent to is used on arrival: once only, and not if the grid has left the screen by
// then.
#pragma once

#include <cstdint>
#include <limits>

#include "runtime/base/Object.h"
#include "runtime/display/Geometry.h"

class DirectionKeys;
class Grid;
class GridObject;
class GridTile;
class MouseEvent;

class GridMovement : public Object {
public:
    ~GridMovement() override;

    // Active from the moment the grid is first shown until it ends.
    virtual void start();
    void stop();

    // Forgets keys, pointer and target; the focus rests after the step under way.
    void halt();
    void dropTarget() { _target = {}; }

protected:
    // The grid owns it. A held pointer leads the way for `holdLimit` milliseconds.
    explicit GridMovement(Grid& grid, std::int64_t holdLimit = std::numeric_limits<std::int64_t>::max());

    // Whether the player can walk now.
    virtual bool allowed() const = 0;
    // Answers a press on an object, or on the ground if that is null. Returns false to let the focus walk to the tile.
    virtual bool press(GridObject* object) = 0;
    // An object that the keys use by stepping onto its tile; null for none.
    virtual GridObject* objectOn(const GridTile&) const { return nullptr; }
    // The player sends the focus to a tile; it has not begun to walk.
    virtual void onWalk(const GridTile& end) = 0;
    virtual void use(GridObject& object) = 0;

    // Stops `distance` tiles before the object and uses it, at once if that is no step.
    void moveToObject(GridObject& object, int distance);
    // Uses the object that the focus was sent to, if there is one.
    void useTarget();

    Weak<GridObject> _target;

private:
    bool canWalk() const;
    void onPress(const MouseEvent& event);
    void onFrame();
    bool checkDirection();
    void checkHold();
    void endHold();
    void letGo();
    void forget();
    // Walks to the nearest tile that can be walked on.
    void moveToTile(GridTile* tile, int distance = 0, bool marker = true);

    Grid& _grid;
    const std::int64_t _holdLimit;
    const Ref<DirectionKeys> _keys;
    // When the last press that counted began, on the run clock.
    std::int64_t _pressed = 0;
    // Where the object that it was for stood, on the stage.
    Rectangle _pressedArea;
    bool _holding = false;
    // Where the held pointer has sent the focus last.
    GridTile* _mouseTile = nullptr;
};
