// Takes a dungeon run from the server's message to the screen, and from the player's exit back to the window that led
// there: through the loot, the hub's checks, and the zone map or the event's window.
#pragma once

#include "model/character/Me.h"

class Dungeon;

class DungeonScenes : public LoginPart {
public:
    DungeonScenes();
    ~DungeonScenes() override;

    // From the server's message until the loot window has closed; null otherwise.
    Dungeon* dungeon() const { return _dungeon.get(); }
    // Whether the player has left the run, and its loot is still to be seen.
    bool ending() const { return _ending; }

    void clear() override;

private:
    void onEnterDungeon(const Message& message);
    void onEntered();
    void onExit();
    void showLoot();
    void finish();

    Ref<Dungeon> _dungeon;
    bool _ending = false;
};

// The run that the player is on, also under a battle and while its loot is shown; null without one.
Dungeon* currentDungeon();
