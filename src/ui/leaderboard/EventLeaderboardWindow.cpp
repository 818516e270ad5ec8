/*
 * Shows the ranking of the chosen event and keeps the pages that have arrived. A choice first
 * clears the standing, then takes a stored page or asks the server. Both ways lead to showPage,
 * which fills the rows and the standing.
 */
#include "ui/leaderboard/EventLeaderboardWindow.h"

#include "model/event/EventBook.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "ui/event/Trophy.h"

namespace {

std::vector<Ref<BaseRef>> startedEvents(int type) {
    const EventRefs events = EventBook::getSortedEvents(EventBook::getEvents(type));
    return {events.begin(), events.end()};
}

}  // namespace

EventLeaderboardWindow::EventLeaderboardWindow(int eventType, int eventID, LeaderboardDALC::Type leaderboardType)
    : RankingWindow("leaderboard/EventLeaderboardWindow", lang::UI_EVENTS(), startedEvents(eventType), eventID),
      _eventType(eventType),
      _leaderboardType(leaderboardType) {
    showText("nameTxt", lang::EVENT_RANKS({EventRef::getEventTypeNameShort(eventType)}));
}

const EventRef* EventLeaderboardWindow::getEventRef() const {
    return static_cast<const EventRef*>(choice());
}

void EventLeaderboardWindow::showChoice() {
    const EventRef* event = getEventRef();
    for (const char* caption : {"valueNameTxt", "valueHeadTxt"})
        showText(caption, event ? event->getCurrentTypeName() : lang::UI_POINTS());
    showStanding(0, 0);
    if (!event)
        return;
    if (const auto stored = _pages.find(event->id); stored != _pages.end())
        return showPage(stored->second);
    load(LeaderboardDALC::doGetEvent(_eventType, event->id, _leaderboardType),
         [this](const Message& reply) { onPage(reply); });
}

void EventLeaderboardWindow::onPage(const Message& reply) {
    const EventLeaderboardData page(reply);
    // The page is stored even if the player has chosen another event meanwhile, so a later return
    // to it needs no request.
    _pages.insert_or_assign(page.eventID, page);
    if (isChosen(page.eventID))
        showPage(page);
}

void EventLeaderboardWindow::showPage(const EventLeaderboardData& page) {
    // An event has to be chosen here, and both callers make sure that it is the one of the page.
    const EventRef& event = *getEventRef();
    const EventCharacterData& own = page.eventData;
    showRows(page.leaderboardList, &event);
    // Guild points are shown as they come. A player's value is picked by the event from `highest`
    // and `points` and then turned into the shown unit.
    if (_leaderboardType == LeaderboardDALC::TYPE_GUILDS)
        showStanding(own.guildRank, own.guildPoints);
    else
        showStanding(own.rank, event.getShownValue(event.getCurrentValue(own.highest, own.points)));
}

void EventLeaderboardWindow::showStanding(int rank, double value) {
    // A rank of 0 means no standing, so the value becomes a dash too, even if it is not 0.
    showText("ownRankTxt", rank > 0 ? Util::numberFormat(rank) : "-");
    showText("ownValueTxt", rank > 0 ? Util::numberFormat(value) : "-");
    showTrophy(part<Clip>("ownTrophy"), rank);
}
