#include "ui/craft/StatsTile.h"

#include "model/utility/Numbers.h"
#include "ui/game/GameModifierTile.h"

StatsTile::StatsTile(const CharacterStats& stats, GameModifiers modifiers, Bonuses bonuses)
    : GameSprite("craft/StatsTile") {
    showText("powerTxt", Util::numberFormat(stats.power));
    showText("staminaTxt", Util::numberFormat(stats.stamina));
    showText("agilityTxt", Util::numberFormat(stats.agility));

    if (bonuses == ALL)
        std::erase_if(modifiers, [](const GameModifier& bonus) { return bonus.type == GameModifier::TYPE_NONE; });
    else if (modifiers.size() > 2)
        modifiers.erase(modifiers.begin() + 2, modifiers.end());

    double y = bonuses == FIRST_TWO && modifiers.size() == 1 ? GameModifierTile::SMALL_PITCH / 2 : 0;
    for (const GameModifier& modifier : modifiers) {
        part<Sprite>("bonuses").addChild(make<GameModifierTile>(modifier, true))->setY(y);
        y += GameModifierTile::SMALL_PITCH;
    }
}
