/*
 * Tracks one refilling currency between server messages. A message sets the value and then the
 * time of the next gain, which starts a countdown. Its end leads to refill, which adds the gain,
 * moves the time on by whole periods and starts the countdown again until the maximum is reached.
 * What differs between currencies sits in a Kind, picked once by currency id, and changes are
 * announced through the character.
 */
#include "model/character/Counter.h"

#include <algorithm>
#include <cmath>

#include "events/character/CharacterEvent.h"
#include "model/character/Character.h"
#include "model/character/Countdown.h"
#include "model/currency/CurrencyRef.h"
#include "model/game/GameModifierTypes.h"
#include "model/utility/Saturated.h"
#include "model/variable/VariableBook.h"
#include "server/CharacterConstants.h"
#include "server/ServerConstants.h"

using namespace ServerConstants;

struct Counter::Kind {
    int currencyID;
    IntKey value;
    LongKey milliseconds;
    // Game variables: the maximum, the gain per period, and the period in milliseconds.
    using Variable = const int& (*)();
    // Functions instead of numbers, so the variables are read afresh at each use.
    Variable max, gain, cooldown;
    // The bonus that raises the maximum.
    GameModifier::Type modifier;
    CharacterEvent::Type change, millisecondsChange, secondsChange;

    static const Kind& of(int currencyID);
};

const Counter::Kind& Counter::Kind::of(int currencyID) {
// Fills the fields in the order in which Kind declares them; the two must change together.
#define COUNTER(NAME, VARIABLE, MODIFIER)                                                                         \
    CurrencyRef::CURRENCY_##NAME, CHARACTER_##NAME, CHARACTER_##NAME##_MILLISECONDS, VariableBook::VARIABLE##Max, \
        VariableBook::VARIABLE##Gain, VariableBook::VARIABLE##Cooldown, GameModifier::TYPE_##MODIFIER,            \
        CharacterEvent::NAME##_CHANGE, CharacterEvent::NAME##_MILLISECONDS_CHANGE,                                \
        CharacterEvent::NAME##_SECONDS_CHANGE
    static constexpr Kind KINDS[] = {
        {COUNTER(ENERGY, energy, ENERGY_MAX)}, {COUNTER(TICKETS, tickets, TICKET_MAX)},
        {COUNTER(SHARDS, shards, SHARD_MAX)},  {COUNTER(TOKENS, tokens, TOKEN_MAX)},
        {COUNTER(BADGES, badges, BADGE_MAX)},
    };
#undef COUNTER
    // The currency must be one of the table's, since the result is dereferenced at once. The table
    // is static, so a counter can keep the reference.
    return *std::ranges::find(KINDS, currencyID, &Kind::currencyID);
}

Counter::Counter(Character& character, int currency)
    : currencyID(currency),
      _character(character),
      _kind(Kind::of(currency)),
      _countdown(make<Countdown>()) {
    _countdown->addEventListener(Event::CHANGE, this, &Counter::onSecond);
    _countdown->addEventListener(Event::COMPLETE, this, &Counter::refill);
}

Counter::~Counter() = default;

void Counter::setValue(int value) {
    _value = value;
    _character.dispatchEvent(_kind.change);
}

int Counter::max() const {
    // Only energy grows with the level, and level 1 adds nothing.
    const double increase =
        currencyID == CurrencyRef::CURRENCY_ENERGY ? (_character.level() - 1.0) * VariableBook::energyIncrease() : 0;
    return Util::saturated(_kind.max() + increase + roundHalfUp(_character.getGameModifierValueTotal(_kind.modifier)));
}

double Counter::milliseconds() const {
    return _countdown->milliseconds();
}

void Counter::setMilliseconds(double milliseconds) {
    _countdown->setMilliseconds(milliseconds);
    refill();
}

int Counter::seconds() const {
    return _countdown->seconds();
}

// A full counter does not count down. It starts again when the server sends the next refill time.
void Counter::refill() {
    // The start fails when less than a second is left or the gain is overdue; then the gain is
    // taken now. If gain could do nothing, the second start fails too and the counter waits for a
    // message.
    if (_value < max() && !_countdown->start()) {
        gain();
        if (_value < max())
            _countdown->start();
    }
    _character.dispatchEvent(_kind.millisecondsChange);
}

// Adds every gain that is due within a second, so that the countdown can start again.
void Counter::gain() {
    const int cooldown = _kind.cooldown(), gain = _kind.gain();
    if (cooldown <= 0 || gain <= 0)
        return;
    // Overdue by 130 seconds with a period of 60, this is ceil(131 / 60) = 3 periods, and the next
    // gain lies 180 - 130 = 50 seconds ahead.
    const double periods = std::max(1.0, std::ceil((milliseconds() + 1000) / cooldown));
    setValue(int(std::min<double>(_value + periods * gain, max())));
    // Goes to the countdown directly, as the counter's own setMilliseconds would call refill
    // again.
    _countdown->setMilliseconds(milliseconds() - periods * cooldown);
}

bool Counter::checkChanges(const Message& message) {
    // The countdown starts against the new value.
    if (message.has(_kind.value))
        setValue(message.get(_kind.value));
    if (message.has(_kind.milliseconds))
        setMilliseconds(double(message.get(_kind.milliseconds)));
    return message.has(_kind.value) || message.has(_kind.milliseconds);
}

void Counter::stop() {
    _countdown->stop();
}

void Counter::onSecond() {
    _character.dispatchEvent(_kind.secondsChange);
}
