// The hub's part in battles: it builds one when the server says so, shows it over the room or the dungeon, and at its
// end brings that back and reopens the window that led to the battle.
#pragma once

#include "model/character/Me.h"

class Battle;

class BattleScene : public LoginPart {
public:
    BattleScene();
    ~BattleScene() override;

    // From its message until the swap of its closing transition; otherwise null.
    Battle* battle() const { return _battle.get(); }
    // Whether the brawl's room is joined again after its battle.
    bool brawlRejoin = false;

    void clear() override;

private:
    void onEnterBattle(const Message& entry);
    void onCompleteBattle();
    void reopen(int battleType);

    Ref<Battle> _battle;
};

// The battle that the hub holds; null without one.
Battle* currentBattle();
void setBrawlRejoin(bool rejoin);
