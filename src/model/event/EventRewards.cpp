/*
 * Reads the reward brackets of events from XML.
 */
#include "model/event/EventRewards.h"

#include <climits>

// A bound left out becomes the int limit, so contains() treats that side as open.
EventRewardRef::EventRewardRef(const XMLReader& reward)
    : min(reward["min"].integer(INT_MIN)),
      max(reward["max"].integer(INT_MAX)),
      items(ItemData::parseXml(reward)) {}

std::optional<EventRewards> EventRewards::fromXml(const XMLReader& row, std::string_view path) {
    std::optional<EventRewards> last;
    for (const XMLReader& table : row.children(path))
        last.emplace(table);
    return last;
}
