// Tells the server what the player does in a shared room, and shows there what the others do.
#pragma once

#include "extensions/RoomExtension.h"

class GridTile;
class Instance;

class InstanceExtension : public RoomExtension {
public:
    explicit InstanceExtension(const Message& entry);

    // Where the others are shown. Nothing is heard before.
    void setInstance(Instance* instance) { _instance = instance; }

    // The end of the way on which the player has set out.
    void doPlayerMovement(const GridTile& tile, double speedMult);

private:
    void parse(int action, const Message& message) override;
    void movePlayer(const Message& message);
    void updatePlayer(const Message& message);
    void updateData(const Message& message);

    Weak<Instance> _instance;
};
