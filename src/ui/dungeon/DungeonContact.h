// What happens when the player's party reaches something in a dungeon: rooms come into sight, loot is picked up,
// enemies attack, and objects are used.
#pragma once

#include <string>
#include <vector>

#include "runtime/base/Object.h"

class Dungeon;
class DungeonNode;
class DungeonObject;
struct DungeonRoomData;

// What the player gives for an object. Each part is left out of the request while it is below 0.
struct DungeonOffer {
    int currencyID = -1, currencyCost = -1;
};
inline constexpr DungeonOffer DECLINED{0, 0};

class DungeonContact : public Object {
public:
    explicit DungeonContact(Dungeon& dungeon) : _dungeon(dungeon) {}

    // Follows the party from now on.
    void start();
    void stop();
    // Handles what the party has reached. While an answer is awaited, that waits: call it again when the answer has
    // come.
    void onStep();
    // Handles the party's room as if it had just been entered: an enemy whose battle was refused attacks again.
    void enterAgain();

    // The party has reached an object. The server may have taken it away meanwhile.
    void use(DungeonObject& object);
    // Opens the object's window, asks, or activates it, as its type demands.
    void executeObject(DungeonObject& object, bool wait = true);
    // Tells the server, with the way that the party has gone since the last time.
    void activateObject(const DungeonObject& object, bool wait = true, DungeonOffer offer = {});

    // Pauses the run, halts the party, closes all windows and stops the music, unless the run is paused already.
    void pauseRun();
    // A battle has come: what is left of the approach or the story is dropped.
    void dropApproach() { cancelCallbacks(_encounter.get()); }
    // The server has refused the battle: the run goes on, and the enemy can be tried again.
    void cancelEncounter();

private:
    void addFootstep(const DungeonRoomData& room);
    void updateSight(const DungeonNode& here);

    void checkPlayerTile();
    void flyToParty(const Ref<DungeonObject>& object);
    void take(DungeonObject& object);

    void startEncounter(const Ref<DungeonObject>& enemy);
    void approach(const Ref<DungeonObject>& enemy);
    void executeEncounter(const Ref<DungeonObject>& enemy);
    void confirmShrine(const Ref<DungeonObject>& shrine);

    Dungeon& _dungeon;
    // The rooms since the last activation, never the same one twice in a row.
    std::vector<const DungeonRoomData*> _footsteps;
    const DungeonNode* _focusNode = nullptr;
    // Owns the steps of an encounter up to its activation, so that they can be cancelled together.
    const Ref<Object> _encounter = make<Object>();
};
