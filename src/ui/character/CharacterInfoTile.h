// One section of the information window.
#pragma once

#include "model/character/CharacterInfoData.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteContainer.h"

class CharacterInfoTile : public GameSpriteContainer {
public:
    explicit CharacterInfoTile(const CharacterInfoData& data);
    // One for each section, to be stacked in a list.
    static std::vector<Ref<CharacterInfoTile>> makeAll(const std::vector<CharacterInfoData>& sections);

private:
    void makeRoom();

    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& statNameTxt = part<TextField>("statNameTxt");
    TextField& statValueTxt = part<TextField>("statValueTxt");
    DisplayObject& statsBG = part<DisplayObject>("statsBG");
    DisplayObject& containerBG = part<DisplayObject>("containerBG");
};
