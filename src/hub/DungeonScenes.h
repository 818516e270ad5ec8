// Takes a dungeon run from the server's message to the screen, and from the player's exit back to the window that led
// there: through the loot, the hub's checks, and the zone map or the event's window.
#pragma once

#include "model/character/Me.h"

class Dungeon;
class GameScreen;

class DungeonScenes : public LoginPart {
public:
    DungeonScenes();
    ~DungeonScenes() override;

    // Whether the player has left a run, and its loot is still to be seen.
    bool ending() const { return bool(_ended); }

private:
    void onEnterDungeon(const Message& message);
    void onTop(Dungeon& run);
    void onExit(Dungeon& run);
    void showLoot();
    void finish();

    // From the server's leave to go until nothing of the run is left to be shown.
    Ref<Dungeon> _ended;
    Weak<GameScreen> _loot;
};

// The run that the player is on, from its message until the swap of its closing transition, also under a battle; null
// without one.
Dungeon* currentDungeon();
