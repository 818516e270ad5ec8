/*
 * Shows the reward brackets of one event, chosen by a dropdown, with a tab each for ranks and
 * points. Invasion events keep their rewards per tier and so get a second dropdown. showEvent()
 * sets up that dropdown and then calls showRows(), which asks table() for the rewards that fit the
 * event, tab and tier. Tab and tier changes go directly to showRows().
 */
#include "ui/event/EventRewardsWindow.h"

#include "model/event/InvasionEventBook.h"
#include "model/language/LanguageLink.h"
#include "ui/dropdown/RowDropdown.h"
#include "ui/event/EventRewardsTile.h"
#include "ui/utility/ListView.h"
#include "ui/utility/Tabs.h"

namespace {

Ref<Dropdown> makeTierDropdown(const InvasionEventRef& event, double communityPoints) {
    const auto label = [](const InvasionEventTierRef& tier) { return lang::UI_TIER_COUNT({tier.id}); };
    const Ref<Dropdown> dropdown = make<Dropdown>(lang::UI_TIER(), makeOptions(event.tiers, label));
    // getTierRef points into event.tiers, so the distance from its start is the row: the third
    // tier gives 2. If no tier is reached yet, the selection stays as the dropdown set it.
    if (const InvasionEventTierRef* reached = event.getTierRef(communityPoints))
        dropdown->setSelectedIndex(int(reached - event.tiers.data()));
    return dropdown;
}

}  // namespace

EventRewardsWindow::EventRewardsWindow(int eventType, const EventRewardsOptions& options)
    : GameSpriteWindow("event/EventRewardsWindow"),
      _events(EventBook::getSortedEvents(EventBook::getEvents(eventType))),
      _options(options),
      eventDropdown(place("events", makeRowDropdown(lang::UI_EVENTS(), _events))),
      tabs(placeTabs({{"ranksBtn"}, {"pointsBtn"}})),
      list(placeList({.rowHeight = EventRewardsTile::HEIGHT, .empty = lang::UI_NONE()})) {
    listenForClose();
    // Selected before the listener is added, so the rows are first built by the showEvent() call
    // at the end.
    tabs.select(TAB_RANKS);
    tabs.addEventListener(Event::CHANGE, this, &EventRewardsWindow::showRows);
    eventDropdown.addEventListener(Event::CHANGE, this, &EventRewardsWindow::showEvent);
    showEvent();
}

Ref<EventRef> EventRewardsWindow::getEventRef() const {
    return _events.empty() ? nullptr : _events[eventDropdown.selectedIndex()];
}

// Null for events of other kinds. The raw pointer stays valid because `_events` holds the event as
// long as the window lives.
const InvasionEventRef* EventRewardsWindow::invasion() const {
    return dynamic_cast<const InvasionEventRef*>(getEventRef().get());
}

// Returns null if there is no event, if an invasion has no tiers or if the chosen tab has no
// rewards. The tier check has to come before the tiers are indexed. The pointer leads into an
// event that `_events` keeps alive.
const EventRewards* EventRewardsWindow::table() const {
    const auto ofTab = [this](const std::optional<EventRewards>& ranks, const std::optional<EventRewards>& points) {
        const std::optional<EventRewards>& chosen = tabs.selected() == TAB_RANKS ? ranks : points;
        return chosen ? &*chosen : nullptr;
    };
    const Ref<EventRef> event = getEventRef();
    if (!event || (invasion() && invasion()->tiers.empty()))
        return nullptr;
    if (invasion()) {
        const InvasionEventTierRef& tier = invasion()->tiers[_tierDropdown->selectedIndex()];
        return ofTab(tier.rankRewards, tier.pointRewards);
    }
    return _options.alternate ? ofTab(event->guildRankRewards, event->guildPointRewards)
                              : ofTab(event->rankRewards, event->pointRewards);
}

void EventRewardsWindow::showEvent() {
    // `_tierDropdown` is set only here, for invasions. For other events it may be null or left
    // from an earlier one, so read it only after checking invasion().
    if (invasion()) {
        _tierDropdown = &place("tier", makeTierDropdown(*invasion(), _options.communityPoints));
        _tierDropdown->addEventListener(Event::CHANGE, this, &EventRewardsWindow::showRows);
    }
    showRows();
}

void EventRewardsWindow::showRows() {
    const Ref<EventRef> event = getEventRef();
    const bool ranks = tabs.selected() == TAB_RANKS, running = event && event->getActive();
    const int value = ranks ? _options.rank : _options.points;
    // Without a table the list gets no rows, so the tile maker never dereferences a null event. A
    // bracket is marked only while the event runs: at rank 7, the one from 5 to 10 is active.
    list.setRows(table() ? table()->rewards : std::vector<EventRewardRef>(), [=](const EventRewardRef& reward) {
        return make<EventRewardsTile>(*event, reward, ranks, running && reward.contains(value));
    });
    list.scrollToTop();
}
