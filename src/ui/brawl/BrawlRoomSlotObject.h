// The occupant of a brawl room's slot: figure, name, stats, and a mark for leader, ready or not ready.
#pragma once

#include "model/brawl/BrawlRoom.h"
#include "ui/game/GameSprite.h"

class CharacterDisplay;

class BrawlRoomSlotObject : public GameSprite {
public:
    BrawlRoomSlotObject(const BrawlRoom& room, const BrawlPlayer& player);
    ~BrawlRoomSlotObject() override;

private:
    void onFigureLoaded();

    const Ref<CharacterDisplay> _figure;
};
