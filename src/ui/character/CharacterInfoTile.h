// One section of the information window.
#pragma once

#include "model/character/CharacterInfoData.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteContainer.h"

class CharacterInfoTile : public GameSpriteContainer {
public:
    explicit CharacterInfoTile(const CharacterInfoData& data);

private:
    void makeRoom();

    TextField& nameTxt = part<TextField>("nameTxt");
    TextField& statNameTxt = part<TextField>("statNameTxt");
    TextField& statValueTxt = part<TextField>("statValueTxt");
    DisplayObject& statsBG = part<DisplayObject>("statsBG");
    DisplayObject& containerBG = part<DisplayObject>("containerBG");
};
