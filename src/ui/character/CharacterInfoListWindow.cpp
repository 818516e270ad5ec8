#include "ui/character/CharacterInfoListWindow.h"

#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "ui/character/CharacterInfoTile.h"
#include "ui/display/TextFields.h"
#include "ui/utility/ListView.h"

CharacterInfoListWindow::CharacterInfoListWindow(const std::vector<CharacterInfoData>& info, const std::string& name)
    : GameSpriteWindow("character/CharacterInfoListWindow"),
      _list(make<ListView>(part<DisplayObject>("placeholderPanel"), part<DisplayObject>("placeholderScrollbar"))) {
    nameTxt.setText(name.empty() ? Language::getString(LanguageLink::UI_INFO) : name);
    Util::resizeText(nameTxt);
    listenForClose();
    std::vector<Ref<CharacterInfoTile>> tiles;
    for (const CharacterInfoData& section : info)
        tiles.push_back(make<CharacterInfoTile>(section));
    _list->stackTiles(tiles);
}
