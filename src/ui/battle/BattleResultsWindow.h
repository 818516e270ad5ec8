// Sums up a fight, won or lost: the gains counted up, and the loot in a grid. Sends Event::COMPLETE when it is closed.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class BattleGainsPanel;
struct BattleGains;

class BattleResultsWindow : public GameSpriteWindow {
public:
    BattleResultsWindow(bool victory, const BattleGains& gains);

private:
    void onShown();
    void close();

    BattleGainsPanel& gainsPanel;
    DisplayObject& closeBtn = part<DisplayObject>("closeBtn");
};
