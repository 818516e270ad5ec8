// The six slots of a character's enchants.
#pragma once

#include "model/enchant/Enchants.h"
#include "ui/game/GameSpriteWindow.h"

class EnchantsWindow : public GameSpriteWindow {
public:
    // Only the player's own enchants are `changeable`; those of others are merely shown.
    explicit EnchantsWindow(const Ref<Enchants>& enchants, bool changeable = false);

private:
    void onBrowse();
    void onIdentify();
};
