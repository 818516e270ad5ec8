#include "ui/character/CharacterInfoListWindow.h"

#include "model/language/TextKey.h"
#include "ui/character/CharacterInfoTile.h"

CharacterInfoListWindow::CharacterInfoListWindow(const std::vector<CharacterInfoData>& info, const std::string& name)
    : GameSpriteWindow("character/CharacterInfoListWindow") {
    showText("nameTxt", name.empty() ? "ui_info"_text() : name);
    list.setEmptyText("ui_none"_text());
    listenForClose();
    showSections(info);
}

void CharacterInfoListWindow::showSections(const std::vector<CharacterInfoData>& info) {
    list.stackTiles(CharacterInfoTile::makeAll(info));
}
