#include "ui/battle/BattleSpeedTile.h"

#include "model/character/Character.h"
#include "model/game/GameRequirement.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "ui/battle/BattleField.h"

namespace {
constexpr int SPEED_COUNT = int(std::size(BattleField::BATTLE_SPEEDS));
}

BattleSpeedTile::BattleSpeedTile(BattleField& field)
    : MenuButton({.layout = "battle/BattleSpeedTile",
                  .text = lang::UI_BATTLE_SPEED(),
                  .requirement = GameRequirement::TYPE_BATTLE_SPEED}),
      _field(field) {
    setSpeed(saveState().getBattleSpeed(me().id()));
}

void BattleSpeedTile::doClick() {
    setSpeed((_field.speedIndex + 1) % SPEED_COUNT);
    saveState().setBattleSpeed(me().id(), _field.speedIndex);
}

void BattleSpeedTile::setSpeed(int index) {
    _field.speedIndex = std::clamp(index, 0, SPEED_COUNT - 1);
    part<Clip>("speedIcon").gotoAndStop(_field.speedIndex + 1);
    showText("speedTxt", lang::UI_NUMBER_MULTIPLIER({Util::numberFormat(Util::roundedValue(_field.getSpeed()))}));
}
