/*
 * Follows the event schedule with a single deadline. updateEvent() picks the running event,
 * dresses the button for it and sets the deadline to the next moment at which the answer can
 * change: just after this event's end or, with none running, at the next start. The deadline then
 * calls updateEvent() again.
 */
#include "ui/menu/MenuInterfaceEventTile.h"

#include "hub/Features.h"
#include "model/event/EventBook.h"

namespace {

struct EventLook {
    int type;
    const char* icon;
    Feature feature;
};

// The type must have a row in LOOKS, as the result of the search is used unchecked. A subclass
// with a new type needs a new row here.
const EventLook& lookOf(const EventRef& event) {
    static constexpr EventLook LOOKS[] = {
        {EventRef::EVENT_TYPE_GAUNTLET, "event-gauntlet", Feature::GAUNTLET},
        {EventRef::EVENT_TYPE_RIFT, "event-rift", Feature::RIFT},
        {EventRef::EVENT_TYPE_GVE, "event-gve", Feature::GVE},
        {EventRef::EVENT_TYPE_INVASION, "event-invasion", Feature::INVASION},
        {EventRef::EVENT_TYPE_GVG, "event-gvg", Feature::GVG},
    };
    return *std::ranges::find(LOOKS, event.type, &EventLook::type);
}

}  // namespace

MenuInterfaceEventTile::MenuInterfaceEventTile(std::vector<int> types) : MenuButton({}), _types(std::move(types)) {
    _deadline->addEventListener(Event::COMPLETE, this, &MenuInterfaceEventTile::updateEvent);
    updateEvent();
}

void MenuInterfaceEventTile::updateEvent() {
    _eventRef = nullptr;
    // The order of _types decides: once one type has a running event, the later ones are not
    // asked.
    for (int type : _types)
        if (!_eventRef)
            _eventRef = EventBook::getCurrentEventRef(EventBook::getEvents(type));
    if (_eventRef) {
        setIcon(lookOf(*_eventRef).icon);
        setCaption(EventRef::getEventTypeNameShort(_eventRef->type));
        setRequirement(getFeatureRequirement(lookOf(*_eventRef).feature));
        update();
    }
    // An event still runs in the millisecond of its end.
    if (const std::optional<double> change = _eventRef ? _eventRef->endDate + 1 : nextStart())
        _deadline->setDate(std::int64_t(*change));
    else
        _deadline->stop();
    // Sent even if the event is the same as before. The call from the constructor comes before a
    // holder can listen, so the holder has to read eventRef() once by itself.
    dispatchEvent(Event::CHANGE);
}

std::optional<double> MenuInterfaceEventTile::nextStart() const {
    // All types go into one list, because the soonest start counts here and not the order of the
    // types.
    EventRefs all;
    for (int type : _types)
        std::ranges::copy(EventBook::getEvents(type), std::back_inserter(all));
    const Ref<EventRef> next = EventBook::getNextEventRef(all);
    return next ? std::optional(next->startDate) : std::nullopt;
}

void MenuInterfaceEventTile::doClick() {
    if (_eventRef)
        showFeature(lookOf(*_eventRef).feature);
}
