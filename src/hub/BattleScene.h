// The hub's part in battles: it builds one when the server says so, and at its end reopens the window that led to it.
#pragma once

#include "model/character/Me.h"

class Battle;

class BattleScene : public LoginPart {
public:
    BattleScene();

    // Whether the brawl's room is joined again after its battle.
    bool brawlRejoin = false;

private:
    void onEnterBattle(const Message& entry);
    void onCompleteBattle(const Battle& battle);
};

// The player's battle, from its message until the swap of its closing transition; otherwise null.
Battle* currentBattle();
void setBrawlRejoin(bool rejoin);
