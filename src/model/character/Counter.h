// A currency of the character that refills by itself. The server tells its value and when the next gain comes; until it
// tells more, the counter goes on alone.
#pragma once

#include "runtime/base/Object.h"

class Character;
class Countdown;
class Message;

class Counter : public Object {
public:
    // One of CurrencyRef. Its changes are told by the character.
    Counter(Character& character, int currencyID);
    ~Counter() override;

    const int currencyID;

    int value() const { return _value; }
    // The countdown goes on, or stands still, as it did.
    void setValue(int value);
    // Follows at once from whatever the character has and wears.
    int max() const;
    // How long the next gain is past; below 0 while it is ahead.
    double milliseconds() const;
    // Starts the countdown. What is overdue is gained at once.
    void setMilliseconds(double milliseconds);
    // Until the next gain, as players read it.
    int seconds() const;

    // Takes what a message says of the counter. False when that is nothing.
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
