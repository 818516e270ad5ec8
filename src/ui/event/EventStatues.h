// The three best of an event that is over, in stone.
#pragma once

#include <vector>

#include "ui/game/GameSprite.h"

class CharacterData;

class EventStatues : public GameSprite {
public:
    // The best first. There may be fewer.
    explicit EventStatues(const std::vector<Ref<CharacterData>>& leaders);
};
