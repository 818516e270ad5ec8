// Talks with the server's room of a shared place: sends what the player does there, and tells what all players do.
#pragma once

#include "extensions/RoomExtension.h"
#include "model/item/ItemData.h"
#include "server/InstanceAction.h"

class CharacterData;
class FishingItemRef;
class GuildHallData;
struct FishingGear;
struct InstanceFishingData;

// How a turn of fishing has ended.
struct FishingCatch {
    bool success;
    // Null if the tables lack it.
    Ref<FishingItemRef> fish;
    // Only this reaches the inventory.
    ItemDatas items;
    int weight;
};

// What the room tells of its players, the logged-in one included.
class InstanceListener : public Object {
public:
    // `player` is the record of one who is there now.
    virtual void onPlayerEnter(const Message& player) = 0;
    virtual void onPlayerExit(int charID) = 0;
    virtual void onPlayerMovement(int charID, int tileID, double speedMult) = 0;
    virtual void onPlayerUpdate(const Ref<CharacterData>& profile) = 0;
    // `charID` has changed the furnishing of the guild hall.
    virtual void onDataUpdate(int charID, const Ref<GuildHallData>& data) = 0;

    virtual void onFishingStart(int charID, int tileID, bool flipped, const Ref<InstanceFishingData>& fishingData) = 0;
    virtual void onFishingCasting(int charID) = 0;
    // `hooked` is null if the tables lack it.
    virtual void onFishingCast(int charID, int distance, const Ref<FishingItemRef>& hooked) = 0;
    virtual void onFishingCatching(int charID) = 0;
    virtual void onFishingCatch(int charID, const FishingCatch& result) = 0;
    virtual void onFishingEnd(int charID) = 0;
};

class InstanceExtension : public RoomExtension {
public:
    explicit InstanceExtension(const Message& entry);

    // Messages are ignored until then.
    void setInstance(InstanceListener* instance) { _instance = instance; }

    // Sends the tile to which the player is walking.
    void doPlayerMovement(int tileID, double speedMult);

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

    Weak<InstanceListener> _instance;
};
