#include "ui/pvp/PvPEventHistoryWindow.h"

#include "dalcs/PvPDALC.h"
#include "model/event/PvPEventBook.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dropdown/RowDropdown.h"
#include "ui/pvp/PvPEventHistoryTile.h"
#include "ui/utility/ListView.h"
#include "ui/utility/Spinner.h"

PvPEventHistoryWindow::PvPEventHistoryWindow(int eventID)
    : GameSpriteWindow("pvp/PvPEventHistoryWindow"),
      _events(EventBook::getSortedEvents(PvPEventBook::events())),
      list(placeList({.rowHeight = PvPEventHistoryTile::PITCH})),
      eventDropdown(place("eventDropdown", makeRowDropdown("ui_events"_text(), _events, eventID))) {
    eventDropdown.addEventListener(Event::CHANGE, this, &PvPEventHistoryWindow::showChosen);
    showChosen();
    listenForClose();
}

Ref<EventRef> PvPEventHistoryWindow::getEventRef() const {
    return _events.empty() ? nullptr : _events[eventDropdown.selectedIndex()];
}

void PvPEventHistoryWindow::showChosen() {
    const Ref<EventRef> event = getEventRef();
    if (!event)
        return showBattles({});
    if (const auto known = _histories.find(event->id); known != _histories.end())
        return showBattles(known->second);
    showBattles({}, true);
    PvPDALC::doEventHistory(event->id)->then(this,
                                             [this, id = event->id](const Message& reply) { onHistory(reply, id); });
}

// The player may have chosen another season since the request.
void PvPEventHistoryWindow::onHistory(const Message& reply, int askedID) {
    if (reply.has(wire::ERROR_CODE)) {
        if (askedID == getEventRef()->id)
            showBattles({});
        return showErrorCode(reply.get(wire::ERROR_CODE));
    }
    const int id = reply.get(wire::EVENT_ID);
    _histories[id] = EventHistoryData::listFromMessage(reply);
    if (id == getEventRef()->id)
        showBattles(_histories[id]);
}

void PvPEventHistoryWindow::showBattles(const std::vector<EventHistoryData>& battles, bool loading) {
    showSpinner(part<Clip>("loadingIcon"), loading);
    list.setEmptyText(loading ? "" : "ui_no_battles"_text());
    list.scrollToTop();
    list.setRows(battles, [](const EventHistoryData& battle) { return make<PvPEventHistoryTile>(battle); });
}
