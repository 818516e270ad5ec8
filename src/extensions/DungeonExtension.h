// Talks with the server's room of one dungeon run. While the run is paused for a battle, the room's messages wait in a
// queue. It also holds how the run has gone, and the two dialogs that end it.
#pragma once

#include <deque>

#include "extensions/RoomExtension.h"
#include "model/item/ItemData.h"
#include "server/DungeonAction.h"

class DialogWindow;
class Dungeon;
class DungeonEntity;
class DungeonNode;
class DungeonPlayer;
struct DungeonRoomData;

class DungeonExtension : public RoomExtension {
public:
    explicit DungeonExtension(const Message& entry);

    // Nothing is heard before.
    void setDungeon(Dungeon* dungeon);

    // After this one no request goes out any more.
    void doPlayerExit();
    // Leaves a room whose run could not be built.
    void abandon();
    // `path` ends with the object's room. Currency and cost are left out while they are below 0.
    void doObjectActivate(const std::vector<const DungeonRoomData*>& path, bool wait, int currencyID, int currencyCost);
    // Both take members by their indices.
    void doEntityOrder(const std::vector<int>& order);
    void doUseConsumable(int consumableID, int entityIndex);

    bool paused() const { return _paused; }
    // Whether the player can do nothing now: the run is paused, waits for an answer, or is over.
    bool busy() const { return _paused || _waiting || _ended; }
    // Ending the pause handles the queued messages, oldest first.
    void setPaused(bool paused);
    bool queueContains(DungeonAction action) const;
    // The answer has come from elsewhere.
    void endWait();
    // From now until the end of the pause, errors are queued like all other messages.
    void onBattleBegun();
    bool inBattle() const { return _inBattle; }

    bool defeated() const { return _defeated; }
    // What the run's goal has given; the character has it already.
    const ItemDatas& rewards() const { return _rewards; }
    // Neither opens while one of the two is open.
    void showComplete();
    void showCleared();

    void clear() override;

private:
    bool isFromRoom(const ConnectionEvent& event) const override;
    void request(DungeonAction action, const Message& message = {}, bool wait = true);
    void setWaiting(bool waiting);
    void parse(int action, const Message& message) override;
    void handle(const Message& message);
    void checkAutoPilot();
    bool dialogOpen() const;
    const char* getCompleteType() const;

    // Each is null when the message names what the run does not have.
    DungeonNode* nodeOf(const Message& message) const;
    DungeonPlayer* playerOf(const Message& message) const;
    DungeonEntity* entityOf(const Message& message) const;

    void onPlayerExit(const Message& message);
    void onPlayerDefeat(const Message& message);
    void onObjectAdd(const Message& message);
    void onObjectRemove(const Message& message);
    void onObjectDisable(const Message& message);
    void onEntityValues(const Message& message);
    // Returns whether the member's health has risen.
    bool showGains(const DungeonEntity& entity, const Message& values) const;
    void onEntityUpdate(const Message& message);
    void onEntityOrder(const Message& message);
    void onUseConsumable(const Message& message);
    void onDungeonComplete(const Message& message);
    void onItemsAdded(const Message& message);
    void onItemsRemoved(const Message& message);
    void onError(const Message& message);
    void onCurrency(const Message& message);

    Weak<Dungeon> _dungeon;
    bool _waiting = false, _paused = false, _inBattle = false, _replaying = false;
    bool _complete = false, _defeated = false, _ended = false, _left = false;
    ItemDatas _rewards;
    Weak<DialogWindow> _dialog;
    std::deque<Message> _queue;
};
