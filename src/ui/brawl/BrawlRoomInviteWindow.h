// Where the leader of a brawl room invites friends, guildmates, or anybody by name.
#pragma once

#include "model/brawl/BrawlRoom.h"
#include "ui/game/GameSpriteWindow.h"

class BrawlRoomInviteWindow : public GameSpriteWindow {
public:
    explicit BrawlRoomInviteWindow(const Ref<BrawlRoom>& room);

    const Ref<BrawlRoom> room;

    // With `charID` 0 the server goes by the name.
    void doInvite(int charID, const std::string& name);
};
