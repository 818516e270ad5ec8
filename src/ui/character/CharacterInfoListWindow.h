// A read-only window with sections of statistics.
#pragma once

#include "model/character/CharacterInfoData.h"
#include "ui/game/GameSpriteWindow.h"
#include "ui/utility/ListView.h"

class CharacterInfoListWindow : public GameSpriteWindow {
public:
    // The name is HTML. Without one, the window is simply called information.
    explicit CharacterInfoListWindow(const std::vector<CharacterInfoData>& info, const std::string& name = {});

protected:
    void showSections(const std::vector<CharacterInfoData>& info);

    ListView& list = placeList({});
};
