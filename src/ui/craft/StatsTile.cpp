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

    constexpr int ROWS = 3;
    const int count = int(modifiers.size()), columns = (count + ROWS - 1) / ROWS;
    const double top = bonuses == FIRST_TWO && count == 1 ? GameModifierTile::SMALL_PITCH / 2 : 0;
    for (int i = 0; i < count; ++i) {
        GameModifierTile* tile = part<Sprite>("bonuses").addChild(make<GameModifierTile>(modifiers[i], true));
        const double width = box().width / columns;
        tile->setWidth(width);
        tile->setPosition(i / ROWS * width, top + i % ROWS * GameModifierTile::SMALL_PITCH);
    }
}
