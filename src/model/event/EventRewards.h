// What an event pays for a final rank or for points: brackets of values, each with its items.
#pragma once

#include "model/item/ItemData.h"

struct EventRewardRef {
    explicit EventRewardRef(const XMLReader& reward);

    bool contains(int value) const { return min <= value && value <= max; }

    int min, max;
    ItemDatas items;
};

struct EventRewards {
    // Reads the "reward" children of an element.
    explicit EventRewards(const XMLReader& table) : rewards(table.list<EventRewardRef>("reward")) {}
    // The last table at a path such as "rewards/ranks"; empty if the row has none.
    static std::optional<EventRewards> fromXml(const XMLReader& row, std::string_view path);

    std::vector<EventRewardRef> rewards;
};
