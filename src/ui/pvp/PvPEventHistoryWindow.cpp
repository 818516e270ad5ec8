/*
 * Shows the battles of the event chosen in a dropdown and keeps each list it receives for as long
 * as the window lives. Every choice goes through showChosen, which draws a kept list or else shows
 * the spinner and sends a request. Replies are matched by event id, because one can arrive after
 * the choice has moved on.
 */
#include "ui/pvp/PvPEventHistoryWindow.h"

#include "dalcs/PvPDALC.h"
#include "model/event/PvPEventBook.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dropdown/RowDropdown.h"
#include "ui/pvp/PvPEventHistoryTile.h"
#include "ui/utility/ListView.h"
#include "ui/utility/Spinner.h"

// The dropdown is built from _events, which works because _events is declared, and so initialised,
// before it.
PvPEventHistoryWindow::PvPEventHistoryWindow(int eventID)
    : GameSpriteWindow("pvp/PvPEventHistoryWindow"),
      _events(EventBook::getSortedEvents(PvPEventBook::events())),
      list(placeList({.rowHeight = PvPEventHistoryTile::PITCH})),
      eventDropdown(place("eventDropdown", makeRowDropdown(lang::UI_EVENTS(), _events, eventID))) {
    eventDropdown.addEventListener(Event::CHANGE, this, &PvPEventHistoryWindow::showChosen);
    showChosen();
    listenForClose();
}

// The index is used directly on _events, so the dropdown must keep its rows in the same order.
Ref<EventRef> PvPEventHistoryWindow::getEventRef() const {
    return _events.empty() ? nullptr : _events[eventDropdown.selectedIndex()];
}

void PvPEventHistoryWindow::showChosen() {
    const Ref<EventRef> event = getEventRef();
    if (!event)
        return showBattles({});
    // An empty list counts as known too, so an event without battles is not requested again. A
    // failure stores nothing, so choosing that event again sends a new request.
    if (const auto known = _histories.find(event->id); known != _histories.end())
        return showBattles(known->second);
    showBattles({}, true);
    load(*event);
}

// The player may have chosen another season since the request.
void PvPEventHistoryWindow::load(const EventRef& event) {
    const auto show = [this](const Message& reply) {
        const int id = reply.get(wire::EVENT_ID);
        // Kept even if it is not drawn now. If event 8 is chosen while 7 is loading, the battles
        // of 7 wait here until 7 is chosen again.
        _histories[id] = EventHistoryData::listFromMessage(reply);
        // The chosen event cannot be null here: a request is sent only if there are events, and
        // _events never changes.
        if (id == getEventRef()->id)
            showBattles(_histories[id]);
    };
    const auto failed = [this, id = event.id](int errorCode) {
        // A late failure of another event must not clear the list on view, so its error is dropped
        // as well.
        if (id != getEventRef()->id)
            return;
        showBattles({});
        showErrorCode(errorCode);
    };
    ask(*this, PvPDALC::doEventHistory(event.id),
        {.disable = false, .loading = std::nullopt, .show = show, .failed = failed});
}

void PvPEventHistoryWindow::showBattles(const std::vector<EventHistoryData>& battles, bool loading) {
    showSpinner(part<Clip>("loadingIcon"), loading);
    // The text for no battles would be premature while the reply is awaited, so it stays blank
    // until then.
    list.setEmptyText(loading ? "" : "ui_no_battles"_text());
    list.scrollToTop();
    list.setRows(battles, [](const EventHistoryData& battle) { return make<PvPEventHistoryTile>(battle); });
}
