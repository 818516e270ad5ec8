// Celebrates a won fight: the banner flies together and rises, and the results come in below it. Sends Event::COMPLETE
// when it closes, which it does by itself under auto-pilot.
#pragma once

#include "ui/game/GameSpriteWindow.h"

class VictoryResults;
class VictoryTween;
struct BattleGains;

class VictoryWindow : public GameSpriteWindow {
public:
    VictoryWindow(int battleType, const BattleGains& gains);
    ~VictoryWindow() override;

    // Does nothing until the results allow it.
    void close();

private:
    void showResults();
    void onCounted();

    const int _battleType;
    const bool _animate;
    const Ref<VictoryResults> _results;
    VictoryTween& banner;
};
