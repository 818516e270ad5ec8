// The protocol of a shared room: sends the player's actions, and applies those of the other players.
#pragma once

#include "extensions/RoomExtension.h"
#include "server/InstanceAction.h"

class GridTile;
struct FishingGear;
class Instance;
class InstancePlayer;

class InstanceExtension : public RoomExtension {
public:
    explicit InstanceExtension(const Message& entry);

    // Sets the room that shows the other players. Messages are ignored until then.
    void setInstance(Instance* instance) { _instance = instance; }

    // Sends the tile to which the player is walking.
    void doPlayerMovement(const GridTile& tile, double speedMult);

    // The steps of fishing. The first returns what it has sent, which is the player's fishing record.
    Message doFishingStart(int tileID, const FishingGear& gear, bool flipped);
    void doFishingCasting();
    void doFishingCast(int distance);
    void doFishingCatching();
    // The zone of the catch bar that was hit; -1 for none.
    void doFishingCatch(int chanceID);
    void doFishingEnd();

private:
    bool answers(int sent, const Message& message) const override;
    void parse(int action, const Message& message) override;
    void parsePlayer(InstancePlayer& player, InstanceAction action, const Message& message);
    void onCast(InstancePlayer& player, const Message& message);
    void onCatch(InstancePlayer& player, const Message& message);
    void movePlayer(InstancePlayer& player, const Message& message);

    Weak<Instance> _instance;
};
