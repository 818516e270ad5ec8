#include "ui/zone/DifficultyTile.h"

#include "model/zone/ZoneNodeRef.h"
#include "ui/game/GameModifierTile.h"
#include "ui/utility/ListView.h"

DifficultyTile::DifficultyTile(const std::string& layout, const ZoneDifficultyRef& difficulty,
                               const GameModifiers& modifiers)
    : GameMovieclip(layout) {
    gotoAndStop(difficulty.id + 1);
    showText("selectBtn", difficulty.name());
    GameModifierTile::fillList(placeList({.rowHeight = GameModifierTile::SMALL_PITCH}), modifiers, true);
    onPress("selectBtn", [this] { dispatchEvent(Event::SELECT); });
}
