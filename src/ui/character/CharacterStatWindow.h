// Where the player spends stat points. Nothing reaches the server before it is saved.
#pragma once

#include "model/character/CharacterStats.h"
#include "runtime/time/Timer.h"
#include "ui/game/GameSpriteWindow.h"

class CharacterStatWindow : public GameSpriteWindow {
public:
    CharacterStatWindow();

    void update() override;
    void checkTutorial();

private:
    // Drops what is pending.
    void readState();
    bool changed() const { return _added.total() > 0; }
    int pendingPoints() const;

    // `step` is how many points one step adds; below 0 it takes them back.
    void hold(Stat stat, int step);
    void repeat();
    void release() { _timer = nullptr; }
    void doStatChange();

    void save();
    void close();

    // The pending points on each stat, on top of the saved ones.
    CharacterStats _added;
    Stat _heldStat = STAT_POWER;
    int _heldStep = 0;
    double _delay = 0;
    Ref<Timer> _timer;
};
