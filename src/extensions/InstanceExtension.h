// Tells the server what the player does in a shared room, and shows there what the others do.
#pragma once

#include "extensions/RoomExtension.h"
#include "server/InstanceAction.h"

class GridTile;
class Instance;
class InstancePlayer;

class InstanceExtension : public RoomExtension {
public:
    explicit InstanceExtension(const Message& entry);

    // Where the others are shown. Nothing is heard before.
    void setInstance(Instance* instance) { _instance = instance; }

    // The end of the way on which the player has set out.
    void doPlayerMovement(const GridTile& tile, double speedMult);

private:
    bool answers(int sent, const Message& message) const override;
    void parse(int action, const Message& message) override;
    void parsePlayer(InstancePlayer& player, InstanceAction action, const Message& message);
    void movePlayer(InstancePlayer& player, const Message& message);

    Weak<Instance> _instance;
};
