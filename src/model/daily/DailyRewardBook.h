// The gift for each day of the cycle of daily logins. Days without one stay empty.
#pragma once

#include "model/book/Book.h"
#include "model/item/ItemData.h"

class DailyRewardRef : public Object {
public:
    DailyRewardRef(int day, const XMLReader& row);

    const int day;
    // Only those that the item tables have.
    ItemDatas items;
};

// lookup() takes the day; size() is the last day plus one.
class DailyRewardBook : public Book<DailyRewardRef, BY_ID, "daily"> {
public:
    static void init(const XMLReader& document);
};
