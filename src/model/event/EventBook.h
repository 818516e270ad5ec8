// The schedule of timed events, on the server's clock.
//
//   PvPEventBook::getCurrentEventRef()                               typed, for one kind of event
//   EventBook::getCurrentEventRef(EventBook::getEvents(type))        for any kind
#pragma once

#include "model/book/Book.h"
#include "model/currency/CurrencyBonusRef.h"
#include "model/event/EventRef.h"

class EventBook {
public:
    // In document order; empty for a number that is no EventRef::Type.
    static EventRefs getEvents(int type);
    // The bonuses that an entry offers: those whose ids lie from 0 to below their count, by id.
    static std::vector<CurrencyBonusRef> getOfferedBonuses(int type);

    // The first that runs, both ends included; the one that starts next; the one that ended last. Null for none.
    static Ref<EventRef> getCurrentEventRef(const EventRefs& events);
    static Ref<EventRef> getNextEventRef(const EventRefs& events);
    static Ref<EventRef> getPreviousEventRef(const EventRefs& events);
    // Returns the events that have started, the latest first.
    static EventRefs getSortedEvents(const EventRefs& events);
};

// The base of the book of each type.
template <class Row>
class EventTypeBook : public Book<Row, LISTED, "events/event"> {
public:
    static void init(const XMLReader& document) {
        Book<Row, LISTED, "events/event">::init(document);
        _bonuses = CurrencyBonusRef::parseXML(document);
    }

    static const std::vector<CurrencyBonusRef>& bonuses() { return _bonuses; }
    static EventRefs events() {
        const std::vector<Ref<Row>> rows = EventTypeBook::rows();
        return {rows.begin(), rows.end()};
    }

    static Ref<Row> getCurrentEventRef() { return typed(EventBook::getCurrentEventRef(events())); }
    static Ref<Row> getNextEventRef() { return typed(EventBook::getNextEventRef(events())); }
    static Ref<Row> getPreviousEventRef() { return typed(EventBook::getPreviousEventRef(events())); }
    static std::vector<Ref<Row>> getSortedEvents() {
        std::vector<Ref<Row>> sorted;
        for (const Ref<EventRef>& event : EventBook::getSortedEvents(events()))
            sorted.push_back(typed(event));
        return sorted;
    }

private:
    static Ref<Row> typed(const Ref<EventRef>& event) { return static_cast<Row*>(event.get()); }

    static inline std::vector<CurrencyBonusRef> _bonuses;
};
