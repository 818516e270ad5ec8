// The choice of what to pay for an entry: the plain cost, or a multiple of it for a bonus. Each choice is saved.
#pragma once

#include "model/currency/CurrencyBonusRef.h"
#include "model/event/EventRef.h"
#include "ui/dropdown/Dropdown.h"
#include "ui/event/EventSetting.h"

class BonusDropdown : public Dropdown {
public:
    // Empty and disabled if `event` is null.
    BonusDropdown(int eventType, const Ref<EventRef>& event, const EventSetting& setting);

    // Returns the id of the chosen bonus; -1 for the plain cost.
    int bonusID() const { return bonus() ? bonus()->id : -1; }
    // Returns whether there is an event and the player can pay the chosen cost. If not, an error dialog says so.
    bool checkCost() const;

private:
    const CurrencyBonusRef* bonus() const { return selectedIndex() > 0 ? &_bonuses[selectedIndex() - 1] : nullptr; }

    const Ref<EventRef> _event;
    const std::vector<CurrencyBonusRef> _bonuses;
};
