// Moves the player in a shared room, shows him the people whom he presses, and uses the things that he walks up to.
#pragma once

#include "ui/grid/GridMovement.h"

class Instance;
class InstanceObject;

class InstanceMovement : public GridMovement {
public:
    explicit InstanceMovement(Instance& instance);

    // Whether the player can walk. If not, he stops.
    void setMovement(bool allowed);

    // Walks up to an object and uses it.
    void moveToObject(InstanceObject& object);
    // Walks up to an object of a type, the nearest one or any, and uses it. Returns false if there is none to walk to.
    enum Choice { ANY, CLOSEST };
    bool moveToObjectRefType(int type, Choice choice);

private:
    bool allowed() const override { return _allowed; }
    bool press(GridObject* object) override;
    void onWalk(const GridTile& end) override;
    void use(GridObject& object) override;

    Instance& _instance;
    bool _allowed = true;
};
