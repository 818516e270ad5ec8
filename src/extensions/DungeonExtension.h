// Talks with the server's room of one dungeon run. The phase says where the run stands: which requests go out, and
// which of the room's messages the run takes at once and which wait in a queue.
#pragma once

#include <vector>

#include "extensions/RoomExtension.h"
#include "model/item/ItemData.h"
#include "server/DungeonAction.h"

struct DungeonRoomData;

// What the room tells a run. Objects and members of a party come as records, which their own classes read.
class DungeonListener : public Object {
public:
    virtual void onPlayerExit(int charID) = 0;
    virtual void onPlayerDefeat(int charID) = 0;
    virtual void onObjectAdd(int row, int column, const Message& record) = 0;
    virtual void onObjectRemove(int row, int column, bool used) = 0;
    virtual void onObjectDisable(int row, int column) = 0;
    // With `display`, the player is to see what the members have gained.
    virtual void onEntityValues(int charID, const std::vector<Message>& records, bool display) = 0;
    virtual void onEntityUpdate(int charID, int entityIndex, const Message& record) = 0;
    virtual void onEntityOrder(int charID, const std::vector<int>& order) = 0;
    virtual void onUseConsumable(int charID, int entityIndex, int consumablesLeft) = 0;
    virtual void onDungeonComplete(const ItemDatas& rewards) = 0;
    virtual void onItemsAdded(const ItemDatas& items) = 0;
    virtual void onItemsRemoved(const ItemDatas& items) = 0;
    virtual void onCurrency(const Message& balance) = 0;
    virtual void onError(int errorCode) = 0;

    // The extension's busy() may have changed.
    virtual void onBusyChange() = 0;
};

class DungeonExtension : public RoomExtension {
public:
    // Bits, so that a request or a message can name all phases in which it counts.
    enum Phase {
        EXPLORING = 1,
        // An enemy comes to the party, and may have a story to tell first.
        APPROACH = 2,
        // The enemy's battle has been asked for.
        CHALLENGE = 4,
        BATTLE = 8,
        // The run takes what the room has told since the approach.
        RESUMING = 16,
        // The exit has been asked for.
        LEAVING = 32,
        // No other phase follows.
        LEFT = 64,
    };

    explicit DungeonExtension(const Message& entry);

    // Messages are ignored until then.
    void setDungeon(DungeonListener* dungeon) { _dungeon = dungeon; }

    // Returns whether the run can be left now.
    bool doPlayerExit();
    // Leaves a room whose run could not be built.
    void abandon();
    // Uses the object in the room where `path` ends. Currency and cost are left out while they are below 0.
    void doObjectActivate(const std::vector<const DungeonRoomData*>& path, bool wait, int currencyID, int currencyCost);
    // Both take members by their indices.
    void doEntityOrder(const std::vector<int>& order);
    void doUseConsumable(int consumableID, int entityIndex);

    Phase phase() const { return _phase; }
    // Whether a battle is due or played.
    bool paused() const { return _phase & (APPROACH | CHALLENGE | BATTLE); }
    // Whether the player can do nothing now.
    bool busy() const { return _phase != EXPLORING || waiting(); }
    // Also ends the wait for an answer.
    void setPhase(Phase phase);
    // The battle is over or will not come, or the exit has been refused: the queued messages are handled, oldest first,
    // and the party explores on unless one of them has ended the run.
    void resume();

    void clear() override;

private:
    bool answers(int sent, const Message& message) const override;
    bool isFromRoom(const ConnectionEvent& event) const override;
    // Sends it only in one of the phases.
    void request(DungeonAction action, int phases, const Message& message = {}, bool wait = true);
    void parse(int action, const Message& message) override;

    Weak<DungeonListener> _dungeon;
    Phase _phase = EXPLORING;
    std::vector<Message> _queue;
};
