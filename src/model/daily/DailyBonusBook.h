// The daily bonuses: for days of the week and for special dates.
#pragma once

#include "model/book/BaseRef.h"
#include "model/book/Book.h"
#include "model/game/GameModifier.h"

class DailyBonusRef : public BaseRef {
public:
    enum Day { DAY_SUNDAY, DAY_MONDAY, DAY_TUESDAY, DAY_WEDNESDAY, DAY_THURSDAY, DAY_FRIDAY, DAY_SATURDAY };

    DailyBonusRef(int id, const XMLReader& row);

    // The Day that a word such as "monday" names, in any case of its letters.
    static int getDay(std::string_view word);

    // A Day; negative for none.
    const int day;
    // The day of a special bonus, counted from the first of 1970: empty for the others, negative if it cannot be read.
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
