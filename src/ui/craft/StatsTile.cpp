/*
 * Writes three stats as text and lists the bonuses that remain after filtering. The modifiers
 * arrive by value, so trimming them leaves the caller's list alone.
 */
#include "ui/craft/StatsTile.h"

#include "model/game/GameModifierTypes.h"
#include "model/utility/Numbers.h"
#include "ui/game/GameModifierTile.h"
#include "ui/utility/ListView.h"

StatsTile::StatsTile(const CharacterStats& stats, GameModifiers modifiers, Bonuses bonuses)
    : GameSprite("craft/StatsTile") {
    showText("powerTxt", Util::numberFormat(stats.power));
    showText("staminaTxt", Util::numberFormat(stats.stamina));
    showText("agilityTxt", Util::numberFormat(stats.agility));

    if (bonuses == ALL)
        std::erase_if(modifiers, [](const GameModifier& bonus) { return bonus.type == GameModifier::TYPE_NONE; });
    else if (modifiers.size() > 2)
        modifiers.erase(modifiers.begin() + 2, modifiers.end());

    // This looks at the count after trimming. A single bonus moves the list down by half a row,
    // whereas three are cut to two and the list stays put.
    if (bonuses == FIRST_TWO && modifiers.size() == 1)
        part<DisplayObject>("list").setY(part<DisplayObject>("list").y() + GameModifierTile::SMALL_PITCH / 2);
    if (!modifiers.empty())
        GameModifierTile::fillList(placeList({.rowHeight = GameModifierTile::SMALL_PITCH}), modifiers, true);
}
