// The entry to brawls: the open rooms that match the player's filters, and the way to a room of one's own.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class Message;
class RefreshCooldown;

class BrawlWindow : public GameSpriteWindow {
public:
    BrawlWindow();
    ~BrawlWindow() override;

    // Searches with the saved filters.
    void doSearch();

private:
    void showRooms(const Message& reply);

    ListView& list;
    const Ref<RefreshCooldown> _cooldown;
};
