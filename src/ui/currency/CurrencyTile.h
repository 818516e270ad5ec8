// Shows the player's amount of a currency. A refilling currency also shows a bar and the time to its next gain: on
// hover with a mouse, alternately on phones. A press opens the place to get more.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/game/ClickTile.h"

class Character;
class Counter;
class Timer;

class CurrencyTile : public ClickTile {
public:
    // One of CurrencyRef: gold, credits, energy, tickets, shards, tokens or badges.
    CurrencyTile(const Ref<Character>& character, int currencyID);

    const int currencyID;

    void update() override;
    void clear() override;

private:
    struct Kind;

    std::string text() const;
    void onValue();
    void showTime();
    void showValue();
    void onToggle();
    void onPress();

    const Kind& _kind;
    const Ref<Character> _character;
    // Null for a currency that does not refill.
    const Counter* const _counter;
    const Ref<Timer> _toggle;
    bool _timeShown = false;

    TextField& valueTxt = part<TextField>("valueTxt");
    Clip& bar = part<Clip>("bar");
};
