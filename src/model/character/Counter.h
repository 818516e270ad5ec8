// A currency that refills over time. The server sends its value and the time of the next gain; between messages the
// counter runs on locally.
#pragma once

#include "runtime/base/Object.h"

class Character;
class Countdown;
class Message;

class Counter : public Object {
public:
    // `currencyID` is one of CurrencyRef. The character sends the change events.
    Counter(Character& character, int currencyID);
    ~Counter() override;

    const int currencyID;

    int value() const { return _value; }
    // Does not affect the countdown.
    void setValue(int value);
    // Computed from the current level and bonuses of the character.
    int max() const;
    // The time elapsed since the next gain was due; negative while it is in the future.
    double milliseconds() const;
    // Starts the countdown. Overdue gains are applied at once.
    void setMilliseconds(double milliseconds);
    // The seconds to display until the next gain.
    int seconds() const;

    // Applies the counter's values in a message. Returns false if there are none.
    bool checkChanges(const Message& message);
    void stop();

private:
    struct Kind;

    void refill();
    void gain();
    void onSecond();

    Character& _character;
    const Kind& _kind;
    int _value = 0;
    const Ref<Countdown> _countdown;
};
