// What stands around the guild hall while it is being edited: a frame, the edit bar, and the ways to the guild's
// inventory and out of the mode.
#pragma once

#include "ui/game/GameSprite.h"

class GuildData;
class Instance;
class InstanceGuildHallEditBar;

class InstanceGuildHallInterface : public GameSprite {
public:
    explicit InstanceGuildHallInterface(Instance& instance);
    ~InstanceGuildHallInterface() override;

private:
    // At each entrance: the guild may have bought something meanwhile.
    void loadData();
    void fitScreen();
    void updateButtons();
    void checkPermission();

    InstanceGuildHallEditBar& editBar;
    // Null until the server has sent it.
    Ref<GuildData> _guildData;
};

// Whether the room is the hall of the player's guild, and the player's rank may edit it.
bool mayEditHall(const Instance& room);
