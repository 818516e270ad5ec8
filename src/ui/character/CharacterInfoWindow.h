// The player's figures: progress, stats, bonuses, and the record that the server keeps.
#pragma once

#include "ui/character/CharacterInfoListWindow.h"

class CharacterInfoWindow : public CharacterInfoListWindow {
public:
    CharacterInfoWindow();

private:
    void created() override;
};
