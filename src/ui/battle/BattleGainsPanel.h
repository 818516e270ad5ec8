// What both end views of a battle share: experience and gold counted up into the character's totals, the level-up with
// its button to the stat window, and the tiles of the loot, which the view lays out.
#pragma once

#include "model/battle/GainCounter.h"
#include "ui/battle/BattleEnding.h"
#include "ui/game/GameSprite.h"

class ItemIcon;
class LevelUpSign;

// Sends Event::CHANGE when the level-up shows and when the stat window has closed, and Event::COMPLETE when the count
// has ended.
class BattleGainsPanel : public GameSprite {
public:
    // The character has the gains already. Without `animate` the count takes one frame.
    BattleGainsPanel(const BattleGains& gains, bool animate);
    ~BattleGainsPanel() override;

    // Whether the fight has raised the level.
    const bool levelUp;
    // The most precious first.
    const std::vector<Ref<ItemIcon>> tiles;
    // Both are hidden until the count reaches a new level. The view places the sign.
    DisplayObject& statsBtn = part<DisplayObject>("statsBtn");
    const Ref<LevelUpSign> levelUpSign;

    void startCount();
    bool counted() const { return _counted; }
    void update() override;

private:
    void onFrame();
    void showLevelUp();
    void onStatsChange();
    void compareLoot();
    void showStats();

    GainCounter _exp, _gold;
    int _level;
    bool _counted = false;
};

// Ends the music and plays the fanfare. The music of victory follows if `view` still stands then.
void playVictoryFanfare(GameScreen& view);
