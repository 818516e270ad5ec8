/*
 * Answers questions about the event schedule for any type of event. A type number is mapped to its
 * typed book through a table of function pointers, and the date queries work on plain lists of
 * events, so the typed books can use them too. Each date query reads the server clock once and
 * compares all events with that one moment.
 */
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
    // The strict comparisons keep the earlier of two equally near events. A distance of 0 or NaN
    // fails the first test, so an event with an unreadable date is not chosen.
    Ref<EventRef> nearest;
    for (const Ref<EventRef>& event : events)
        if (distance(*event) > 0 && (!nearest || distance(*event) < distance(*nearest)))
            nearest = event;
    return nearest;
}

// The typed books offer only static functions, so a pair of function pointers does the work of a
// virtual interface.
struct AnyEventBook {
    EventRefs (*events)();
    const std::vector<CurrencyBonusRef>& (*bonuses)();
};

template <class TypeBook>
constexpr AnyEventBook ANY_BOOK{TypeBook::events, TypeBook::bonuses};

const AnyEventBook* bookOfEventType(int type) {
    // The order must follow EventRef::Type from EVENT_TYPE_PVP on, because the index is type - 1:
    // EVENT_TYPE_GVG is 4 and picks entry 3.
    static constexpr AnyEventBook BY_TYPE[] = {
        ANY_BOOK<PvPEventBook>,      ANY_BOOK<RiftEventBook>,    ANY_BOOK<GauntletEventBook>, ANY_BOOK<GvGEventBook>,
        ANY_BOOK<InvasionEventBook>, ANY_BOOK<FishingEventBook>, ANY_BOOK<GvEEventBook>};
    return type >= EventRef::EVENT_TYPE_PVP && type <= EventRef::EVENT_TYPE_GVE ? &BY_TYPE[type - 1] : nullptr;
}

}  // namespace

EventRefs EventBook::getEvents(int type) {
    const AnyEventBook* book = bookOfEventType(type);
    return book ? book->events() : EventRefs{};
}

std::vector<CurrencyBonusRef> EventBook::getOfferedBonuses(int type) {
    const AnyEventBook* book = bookOfEventType(type);
    if (!book)
        return {};
    const std::vector<CurrencyBonusRef>& all = book->bonuses();
    std::vector<CurrencyBonusRef> offered;
    // With three bonuses of ids 2, 0 and 5, the ids 0 to 2 are tried: the result is 0, then 2,
    // while 5 is out of range. Of duplicate ids the first counts.
    for (int id = 0; id < int(all.size()); ++id)
        if (const auto bonus = std::ranges::find(all, id, &CurrencyBonusRef::id); bonus != all.end())
            offered.push_back(*bonus);
    return offered;
}

Ref<EventRef> EventBook::getCurrentEventRef(const EventRefs& events) {
    const double now = ServerClock::getDate();
    const auto found = std::ranges::find_if(
        events, [=](const Ref<EventRef>& event) { return event->startDate <= now && now <= event->endDate; });
    return found == events.end() ? nullptr : *found;
}

Ref<EventRef> EventBook::getNextEventRef(const EventRefs& events) {
    const double now = ServerClock::getDate();
    // An event that starts at this very moment has distance 0: it counts as running, not as next.
    return nearestEvent(events, [=](const EventRef& event) { return event.startDate - now; });
}

Ref<EventRef> EventBook::getPreviousEventRef(const EventRefs& events) {
    const double now = ServerClock::getDate();
    return nearestEvent(events, [=](const EventRef& event) { return now - event.endDate; });
}

// An event whose start cannot be read counts as the oldest.
EventRefs EventBook::getSortedEvents(const EventRefs& events) {
    // NaN would break the ordering that the sort relies on, hence the 0.
    const auto start = [](const Ref<EventRef>& event) { return std::isnan(event->startDate) ? 0 : event->startDate; };
    const double now = ServerClock::getDate();
    EventRefs started = events;
    std::erase_if(started, [&](const Ref<EventRef>& event) { return start(event) >= now; });
    // A stable sort leaves events with the same start in the order of the list.
    std::ranges::stable_sort(started, std::greater(), start);
    return started;
}
