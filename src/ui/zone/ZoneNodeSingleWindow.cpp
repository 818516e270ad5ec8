#include "ui/zone/ZoneNodeSingleWindow.h"

#include "model/utility/Numbers.h"
#include "ui/game/GameModifierTile.h"
#include "ui/utility/ListView.h"
#include "ui/zone/ZoneOpeners.h"

ZoneNodeSingleWindow::ZoneNodeSingleWindow(const Ref<ZoneNodeDifficultyRef>& entry)
    : GameSpriteWindow("zone/ZoneNodeSingleWindow") {
    showText("nodeTxt", entry->getNodeRef()->name());
    showText("energyTxt", Util::numberFormat(entry->energy));
    GameModifierTile::fillList(placeList({.rowHeight = GameModifierTile::PITCH}), entry->modifiers);
    listenForClose();
    onPress("enterBtn", [this, entry] { enterZoneNode(entry, *this); });
}
