// What an event pays for a final rank or for points: brackets of values, each with its items.
#pragma once

#include "model/item/ItemData.h"

struct EventRewardRef {
    explicit EventRewardRef(const XMLReader& reward);

    // Both inclusive.
    int min, max;
    ItemDatas items;
};

struct EventRewards {
    // Reads the "reward" children of an element.
    explicit EventRewards(const XMLReader& table) : rewards(table.list<EventRewardRef>("reward")) {}
    // The last table at a path such as "rewards/ranks"; empty if the row has none.
    static std::optional<EventRewards> fromXml(const XMLReader& row, std::string_view path);

    // The first bracket that holds the value, or null.
    const EventRewardRef* getRewardRef(int value) const;

    std::vector<EventRewardRef> rewards;
};
