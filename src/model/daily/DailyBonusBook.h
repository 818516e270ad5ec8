// What each day is good for: bonuses of the days of the week, and of special dates.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"
#include "model/game/GameModifier.h"

class DailyBonusRef : public BaseRef {
public:
    DailyBonusRef(int id, const XMLReader& row);

    // From Sunday, 0, on; below 0 for none.
    const int day;
    // Special ones have a date; its day since 1970, below 0 for what is no date.
    const std::optional<std::int64_t> date;
    const GameModifiers modifiers;

    // Until midnight; 0 when neither its date nor its weekday is today.
    double getMillisecondsRemaining() const;

protected:
    std::string assetFolder() const override;
};

class DailyBonusBook : public Book<DailyBonusRef, BY_POSITION, "daily"> {
public:
    // Today's, by the server's clock. A date goes before the day of the week.
    static Ref<DailyBonusRef> getCurrentBonusRef();
};
