/*
 * Pairs the event that a record names with its ranking, by searching the events of one type for
 * the id.
 */
#include "model/leaderboard/PreviousEventData.h"

#include "model/event/EventBook.h"
#include "server/EventConstants.h"

std::optional<PreviousEventData> PreviousEventData::fromMessage(EventRef::Type type, const Message& record) {
    // The rows are parsed only once an event has matched.
    if (record.has(ServerConstants::EVENT_ID))
        for (const Ref<EventRef>& event : EventBook::getEvents(type))
            if (event->id == record.get(ServerConstants::EVENT_ID))
                return PreviousEventData{event, LeaderboardData::listFromMessage(record)};
    return std::nullopt;
}
