/*
 * Shows a currency either as a plain amount or as a counter with a bar and a time. The Kind table
 * tells for each currency which member of Character to read and which events to follow. Those
 * events lead to update(), which redraws from the character's current state, and _timeShown picks
 * between value and time. Hovering sets that flag on desktops, and a timer flips it on phones.
 */
#include "ui/currency/CurrencyTile.h"

#include <algorithm>

#include "events/character/CharacterEvent.h"
#include "model/character/Character.h"
#include "model/character/Counter.h"
#include "model/currency/CurrencyRef.h"
#include "model/platform/AppInfo.h"
#include "model/utility/Numbers.h"
#include "model/utility/Times.h"
#include "runtime/time/Timer.h"
#include "ui/display/TextFields.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/utility/FillBar.h"

namespace {

// On phones the value and the time take turns, each for so many milliseconds.
constexpr double TOGGLE_MILLISECONDS = 4000;

}  // namespace

// Describes one currency through pointers to members of Character. Gold and credits have a getter
// and a null counter; the others have a counter and a null getter, and that null is what separates
// the two sorts elsewhere.
struct CurrencyTile::Kind {
    int currencyID;
    // Of the layout.
    const char* frame;
    // One of these two.
    const int& (Character::*value)() const;
    const Ref<Counter> Character::*counter;
    CharacterEvent::Type change, secondsChange;

    static const Kind& of(int currencyID);
};

const CurrencyTile::Kind& CurrencyTile::Kind::of(int currencyID) {
    using enum CurrencyRef::Currency;
    using Change = CharacterEvent;
    static constexpr Kind KINDS[] = {
        {CURRENCY_GOLD, "gold", &Character::gold, nullptr, Change::CURRENCY_CHANGE, Change::CURRENCY_CHANGE},
        {CURRENCY_CREDITS, "credits", &Character::credits, nullptr, Change::CURRENCY_CHANGE, Change::CURRENCY_CHANGE},
        {CURRENCY_ENERGY, "energy", nullptr, &Character::energy, Change::ENERGY_CHANGE, Change::ENERGY_SECONDS_CHANGE},
        {CURRENCY_TICKETS, "tickets", nullptr, &Character::tickets, Change::TICKETS_CHANGE,
         Change::TICKETS_SECONDS_CHANGE},
        {CURRENCY_SHARDS, "shards", nullptr, &Character::shards, Change::SHARDS_CHANGE, Change::SHARDS_SECONDS_CHANGE},
        {CURRENCY_TOKENS, "tokens", nullptr, &Character::tokens, Change::TOKENS_CHANGE, Change::TOKENS_SECONDS_CHANGE},
        {CURRENCY_BADGES, "badges", nullptr, &Character::badges, Change::BADGES_CHANGE, Change::BADGES_SECONDS_CHANGE},
    };
    // The search result is dereferenced without a check, so the ID must be one from the table.
    return *std::ranges::find(KINDS, currencyID, &Kind::currencyID);
}

// Members are initialised in the order of their declaration, so _kind must stay declared before
// _counter, which is looked up through it.
CurrencyTile::CurrencyTile(const Ref<Character>& character, int currencyID)
    : ClickTile("currency/CurrencyTile"),
      currencyID(currencyID),
      _kind(Kind::of(currencyID)),
      _character(character),
      _counter(_kind.counter ? ((*character).*_kind.counter).get() : nullptr),
      _toggle(make<Timer>(TOGGLE_MILLISECONDS)) {
    gotoAndStop(_kind.frame);
    addEventListener(Event::SELECT, this, &CurrencyTile::onPress);
    character->addEventListener(_kind.change, this, &CurrencyTile::onValue);
    onValue();
    // A plain amount needs nothing further: its secondsChange is not listened to, and its timer
    // never starts.
    if (!_counter)
        return;
    character->addEventListener(_kind.secondsChange, this, &CurrencyTile::update);
    // The maximum may grow with each level.
    if (currencyID == CurrencyRef::CURRENCY_ENERGY)
        character->addEventListener(CharacterEvent::LEVEL_CHANGE, this, &CurrencyTile::onValue);
    _toggle->addEventListener(Timer::TIMER, this, &CurrencyTile::onToggle);
    // Phones rely on the timer alone. Elsewhere onValue() does not start it, and the mouse decides
    // what is shown.
    if (AppInfo::isMobile())
        return;
    addEventListener(MouseEvent::OVER, this, &CurrencyTile::showTime);
    addEventListener(MouseEvent::OUT, this, &CurrencyTile::showValue);
}

void CurrencyTile::clear() {
    cancelCallbacks(this);
}

// After a change, show the value first.
void CurrencyTile::onValue() {
    if (_counter && AppInfo::isMobile()) {
        _timeShown = false;
        _toggle->reset();
        // A full counter has no time to wait for, so the timer stays stopped until a change leaves
        // it below the maximum.
        if (_counter->value() < _counter->max())
            _toggle->start();
    }
    update();
}

void CurrencyTile::onToggle() {
    _timeShown = !_timeShown;
    update();
}

void CurrencyTile::showTime() {
    _timeShown = true;
    update();
}

void CurrencyTile::showValue() {
    _timeShown = false;
    update();
}

void CurrencyTile::update() {
    valueTxt.setText(text());
    Util::resizeText(valueTxt);
    // The share is rounded to whole percents before it goes to the bar: 7 of 30 is 23.3 percent
    // and becomes 0.23.
    if (_counter)
        fillBar(bar, roundHalfUp(100.0 * _counter->value() / _counter->max()) / 100);
}

std::string CurrencyTile::text() const {
    if (!_counter)
        return Util::numberFormat(((*_character).*_kind.value)());
    // A full counter shows its value even while _timeShown is set, for instance under the mouse.
    if (_timeShown && _counter->value() < _counter->max())
        return Util::timeFormat(_counter->seconds());
    const std::string value = Util::numberFormat(_counter->value());
    // Only energy names its maximum, as in "7/30".
    return currencyID == CurrencyRef::CURRENCY_ENERGY ? value + "/" + Util::numberFormat(_counter->max()) : value;
}

void CurrencyTile::onPress() {
    showCurrencyServices(currencyID);
}
