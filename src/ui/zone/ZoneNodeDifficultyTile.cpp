#include "ui/zone/ZoneNodeDifficultyTile.h"

#include "model/character/Character.h"
#include "model/utility/Numbers.h"
#include "model/zone/Zones.h"
#include "ui/display/DisplayColor.h"
#include "ui/game/GameModifierTile.h"
#include "ui/utility/ListView.h"
#include "ui/utility/StarIcon.h"

ZoneNodeDifficultyTile::ZoneNodeDifficultyTile(const ZoneNodeDifficultyRef& entry, bool last)
    : GameMovieclip("zone/ZoneNodeDifficultyTile") {
    gotoAndStop(entry.difficultyRef->id + 1);
    showText("energyTxt", Util::numberFormat(entry.energy));
    showText("selectBtn", entry.difficultyRef->name());
    showPart("arrow", !last);
    place("star", make<StarIcon>(me().zones->getCompleteCount(entry) > 0));
    GameModifierTile::fillList(placeList({.rowHeight = GameModifierTile::SMALL_PITCH}), entry.modifiers, true);
    onPress("selectBtn", [this] { dispatchEvent(Event::SELECT); });
    Util::setObjectEnabled(&part<DisplayObject>("selectBtn"), me().zones->nodeDifficultyIsUnlocked(entry));
}
