/*
 * Lists the plain cost of an event entry followed by one cost for each offered bonus, and restores
 * the choice saved earlier. The position in the list links a row to its bonus, so the options and
 * `_bonuses` must keep the same order. checkCost() compares the chosen cost with the currency that
 * the event type uses.
 */
#include "ui/event/BonusDropdown.h"

#include "model/character/Counter.h"
#include "model/currency/CurrencyRef.h"
#include "model/event/EventBook.h"
#include "model/utility/Numbers.h"
#include "server/ErrorCode.h"
#include "ui/currency/CurrencyTitle.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"

namespace {

std::vector<DropdownObject> costOptions(const EventRef* event) {
    if (!event)
        return {};
    // The plain cost takes index 0, which moves every bonus one place down: the bonus at position
    // 2 is row 3.
    std::vector<DropdownObject> options{{Util::numberFormat(event->getCost())}};
    for (const CurrencyBonusRef& bonus : EventBook::getOfferedBonuses(event->type))
        options.push_back({.label = Util::numberFormat(event->getCost(&bonus)), .modifiers = bonus.modifiers});
    return options;
}

struct EntryPurse {
    const Counter& counter;
    int shortageError;
};

// Pairs the player's counter with the error for a shortage of it. Any currency other than tickets
// and tokens is paid in badges.
EntryPurse entryPurseOf(const EventRef& event) {
    switch (EventRef::getCurrencyID(event.type)) {
        case CurrencyRef::CURRENCY_TICKETS:
            return {*me().tickets, ErrorCode::NOT_ENOUGH_TICKETS};
        case CurrencyRef::CURRENCY_TOKENS:
            return {*me().tokens, ErrorCode::NOT_ENOUGH_TOKENS};
        default:
            return {*me().badges, ErrorCode::NOT_ENOUGH_BADGES};
    }
}

}  // namespace

BonusDropdown::BonusDropdown(int eventType, const Ref<EventRef>& event, const EventSetting& setting)
    : Dropdown(currencyTitle(EventRef::getCurrencyID(eventType)), costOptions(event.get())),
      _event(event),
      _bonuses(EventBook::getOfferedBonuses(eventType)) {
    // The + 1 skips the plain cost. A saved id that is no longer offered, or the -1 of the plain
    // cost, leaves the selection untouched.
    if (const auto saved = std::ranges::find(_bonuses, setting.read(), &CurrencyBonusRef::id); saved != _bonuses.end())
        setSelectedIndex(int(saved - _bonuses.begin()) + 1);
    // Added after the saved choice is restored, so restoring it does not write the setting again.
    on(Event::CHANGE, this, [=, this] { setting.write(bonusID()); });
    Util::setObjectEnabled(this, bool(event));
}

bool BonusDropdown::checkCost() const {
    if (!_event) {
        showErrorCode(ErrorCode::EVENT_NOT_ACTIVE);
        return false;
    }
    const EntryPurse purse = entryPurseOf(*_event);
    const bool enough = purse.counter.value() >= _event->getCost(bonus());
    if (!enough)
        showErrorCode(purse.shortageError);
    return enough;
}
