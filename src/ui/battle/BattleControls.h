// What lies over a battle: the ability tiles, the enrage tile, the speed, potion, formation and exit buttons, and the
// turn bar or the pool counter. It also takes the battle's keys and shows its tutorial steps.
#pragma once

#include "ui/game/GameSprite.h"

class Battle;
class BattleAbilityRow;
class BattleDamageGainTile;
class CountBar;
class KeyboardEvent;
class LoadingOverlay;
class MenuButton;
class TimeBar;

class BattleControls : public GameSprite {
public:
    explicit BattleControls(Battle& battle);

    BattleAbilityRow& abilityRow;

    // Enables what the player may use now, and restarts or stops the turn bar.
    void update() override;
    void updateCountBar();
    // Shows that a request is outstanding.
    void setLoading(bool loading);
    void checkTutorial();
    // Closes the windows in which the player picks a combatant or a potion.
    void clearWindows();
    // Asks whether to give up, unless the battle is locked or cannot be left.
    void doExitConfirm();
    void clear() override;

private:
    void reposition();
    void onTilesSlid();
    void onTimeOver();
    void onKeyUp(const KeyboardEvent& event);
    void doUseDamageGain();
    bool showAbilityStep(int step, int after, bool costly, bool shadow);
    bool needsPotion() const;

    Battle& _battle;
    DisplayObject& exitBtn = part<DisplayObject>("exitBtn");
    BattleDamageGainTile& enrageTile;
    MenuButton &speedTile, &potionTile, &formationTile;
    LoadingOverlay& loadingOverlay;
    // At most one of the two exists.
    TimeBar* timeBar = nullptr;
    CountBar* countBar = nullptr;
};
