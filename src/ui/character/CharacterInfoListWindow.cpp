/*
 * Turns sections of data into tiles stacked in one list, under the given name or a general title.
 */
#include "ui/character/CharacterInfoListWindow.h"

#include "model/language/LanguageLink.h"
#include "ui/character/CharacterInfoTile.h"

CharacterInfoListWindow::CharacterInfoListWindow(const std::vector<CharacterInfoData>& info, const std::string& name)
    : GameSpriteWindow("character/CharacterInfoListWindow") {
    showText("nameTxt", name.empty() ? lang::UI_INFO() : name);
    list.setEmptyText(lang::UI_NONE());
    listenForClose();
    // The sections may be empty here, and a subclass can call showSections() later.
    showSections(info);
}

void CharacterInfoListWindow::showSections(const std::vector<CharacterInfoData>& info) {
    list.stackTiles(CharacterInfoTile::makeAll(info));
}
