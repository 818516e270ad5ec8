// A node that the player has not completed yet: what is to be done there, what it gives, and what it costs.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/game/GameSpriteWindow.h"

class ZoneNodeWindow : public GameSpriteWindow {
public:
    explicit ZoneNodeWindow(const Ref<ZoneNodeDifficultyRef>& entry);

private:
    void checkTutorial();
};
