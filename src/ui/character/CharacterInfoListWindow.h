// A window for reading: sections of figures, one below the other.
#pragma once

#include "model/character/CharacterInfoData.h"
#include "runtime/text/TextField.h"
#include "ui/game/GameSpriteWindow.h"

class ListView;

class CharacterInfoListWindow : public GameSpriteWindow {
public:
    // Without a name, the window is simply called information.
    explicit CharacterInfoListWindow(const std::vector<CharacterInfoData>& info, const std::string& name = {});

private:
    TextField& nameTxt = part<TextField>("nameTxt");
    const Ref<ListView> _list;
};
