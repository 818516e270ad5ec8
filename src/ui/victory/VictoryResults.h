// The panel below the victory banner: the gains counted up, the loot in one row, and the buttons.
// Sends Event::COMPLETE when the count has ended, and Event::SELECT when a button asks to close.
#pragma once

#include "ui/game/GameSprite.h"

class BattleGainsPanel;
struct BattleGains;

class VictoryResults : public GameSprite {
public:
    // After a brawl the player may regroup.
    VictoryResults(const BattleGains& gains, bool brawl, bool animate);

    // Slides in; a moment later the buttons work and the count begins.
    void show();
    bool closeable() const { return _closeable; }

private:
    void placeLoot();
    void setCloseable(bool closeable);
    void checkTutorial();
    void onCounted();

    BattleGainsPanel& gainsPanel;
    DisplayObject& closeBtn = part<DisplayObject>("closeBtn");
    DisplayObject& regroupBtn = part<DisplayObject>("regroupBtn");
    bool _closeable = false;
};
