#include "ui/battle/MenuInterfaceBattleTiles.h"

#include "model/character/Character.h"
#include "model/game/GameRequirement.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/utility/SaveState.h"
#include "ui/battle/BattleChoices.h"
#include "ui/battle/BattleField.h"

namespace {
constexpr int SPEED_COUNT = int(std::size(BattleField::BATTLE_SPEEDS));
}

MenuInterfaceBattleSpeedTile::MenuInterfaceBattleSpeedTile(BattleField& field)
    : MenuButton({.layout = "battle/MenuInterfaceBattleSpeedTile",
                  .text = lang::UI_BATTLE_SPEED(),
                  .requirement = GameRequirement::TYPE_BATTLE_SPEED}),
      _field(field) {
    setSpeed(saveState().getBattleSpeed(me().id()));
}

void MenuInterfaceBattleSpeedTile::doClick() {
    setSpeed((_field.speedIndex + 1) % SPEED_COUNT);
    saveState().setBattleSpeed(me().id(), _field.speedIndex);
}

void MenuInterfaceBattleSpeedTile::setSpeed(int index) {
    _field.speedIndex = std::clamp(index, 0, SPEED_COUNT - 1);
    part<Clip>("speedIcon").gotoAndStop(_field.speedIndex + 1);
    showText("speedTxt", lang::UI_NUMBER_MULTIPLIER({Util::numberFormat(Util::roundedValue(_field.getSpeed()))}));
}

MenuInterfaceBattleConsumablesTile::MenuInterfaceBattleConsumablesTile(Battle& battle)
    : MenuButton({.icon = "potions",
                  .text = lang::UI_BATTLE_CONSUMABLES(),
                  .requirement = GameRequirement::TYPE_BATTLE_CONSUMABLES,
                  .action = [&battle] { doConsumablesSelect(battle); }}) {}

MenuInterfaceBattleFormationTile::MenuInterfaceBattleFormationTile(Battle& battle)
    : MenuButton({.icon = "formation",
                  .text = lang::UI_BATTLE_FORMATION(),
                  .requirement = GameRequirement::TYPE_BATTLE_FORMATION,
                  .action = [&battle] { doFormationSelect(battle); }}) {}
