#include "ui/zone/ZoneNodeDifficultyTile.h"

#include "model/character/Character.h"
#include "model/utility/Numbers.h"
#include "model/zone/Zones.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/StarIcon.h"

ZoneNodeDifficultyTile::ZoneNodeDifficultyTile(const ZoneNodeDifficultyRef& entry, bool last)
    : DifficultyTile("zone/ZoneNodeDifficultyTile", *entry.difficultyRef, entry.modifiers) {
    showText("energyTxt", Util::numberFormat(entry.energy));
    showPart("arrow", !last);
    place("star", make<StarIcon>(me().zones->getCompleteCount(entry) > 0));
    Util::setObjectEnabled(&part<DisplayObject>("selectBtn"), me().zones->nodeDifficultyIsUnlocked(entry));
}
