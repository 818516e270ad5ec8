#include "model/event/EventBook.h"

#include "model/date/ServerClock.h"
#include "model/event/GauntletEventBook.h"
#include "model/event/GvEEventBook.h"
#include "model/event/GvGEventBook.h"
#include "model/event/InvasionEventBook.h"
#include "model/event/PvPEventBook.h"
#include "model/event/RiftEventBook.h"
#include "model/fishing/FishingEventBook.h"

namespace {

// Returns the first of the events with the smallest positive distance.
template <class Distance>
Ref<EventRef> nearestEvent(const EventRefs& events, Distance distance) {
    Ref<EventRef> nearest;
    for (const Ref<EventRef>& event : events)
        if (distance(*event) > 0 && (!nearest || distance(*event) < distance(*nearest)))
            nearest = event;
    return nearest;
}

}  // namespace

EventRefs EventBook::getEvents(int type) {
    static constexpr EventRefs (*BY_TYPE[])() = {
        PvPEventBook::events,      RiftEventBook::events,    GauntletEventBook::events, GvGEventBook::events,
        InvasionEventBook::events, FishingEventBook::events, GvEEventBook::events};
    const int index = type - EventRef::EVENT_TYPE_PVP;
    return index >= 0 && index < int(std::size(BY_TYPE)) ? BY_TYPE[index]() : EventRefs{};
}

Ref<EventRef> EventBook::getCurrentEventRef(const EventRefs& events) {
    const double now = ServerClock::now();
    const auto found = std::ranges::find_if(
        events, [=](const Ref<EventRef>& event) { return event->startDate <= now && now <= event->endDate; });
    return found == events.end() ? nullptr : *found;
}

Ref<EventRef> EventBook::getNextEventRef(const EventRefs& events) {
    const double now = ServerClock::now();
    return nearestEvent(events, [=](const EventRef& event) { return event.startDate - now; });
}

Ref<EventRef> EventBook::getPreviousEventRef(const EventRefs& events) {
    const double now = ServerClock::now();
    return nearestEvent(events, [=](const EventRef& event) { return now - event.endDate; });
}

// An event whose start cannot be read counts as the oldest.
EventRefs EventBook::getSortedEvents(const EventRefs& events) {
    const auto start = [](const Ref<EventRef>& event) { return std::isnan(event->startDate) ? 0 : event->startDate; };
    const double now = ServerClock::now();
    EventRefs started = events;
    std::erase_if(started, [&](const Ref<EventRef>& event) { return start(event) >= now; });
    std::ranges::stable_sort(started, std::greater(), start);
    return started;
}
