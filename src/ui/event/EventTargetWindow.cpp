/*
 * Lists the opponents of one entry and leads to a battle against one of them or to a flight.
 * askForTargets sends the entry request and opens the window from its reply. The event's type
 * picks one of two constant tables, which supply the layout's frame, the requests and the
 * remembered sort order. A press on a row goes through the choice of a team to the battle request.
 */
#include "ui/event/EventTargetWindow.h"

#include "dalcs/GvGDALC.h"
#include "dalcs/PvPDALC.h"
#include "model/character/Analytics.h"
#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/SaveState.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/event/EventTargetTile.h"
#include "ui/team/TeamOpeners.h"

// What differs between the arena and the guild war.
struct EventTargetWindow::Contest {
    // The frame of the window's layout and of the rows'.
    const char* columns;
    Command<int, Messages> battle;
    Command<> flee;
    bool (SaveState::*getSort)(int charID) const;
    void (SaveState::*setSort)(int charID, const bool& strongestFirst);
};

const EventTargetWindow::Contest& EventTargetWindow::contestOf(const EventRef& event) {
    // Static, because the window keeps a reference to its table for as long as it lives.
    static constexpr Contest ARENA{"winOrLose", PvPDALC::doEventBattle, PvPDALC::doEventFlee,
                                   &SaveState::getPvPEventSort, &SaveState::setPvPEventSort},
        GUILD_WAR{"points", GvGDALC::doEventBattle, GvGDALC::doEventFlee, &SaveState::getGvGEventSort,
                  &SaveState::setGvGEventSort};
    // Whatever is not the guild war gets the arena's table, so other types of event must not be
    // passed in.
    return event.type == EventRef::EVENT_TYPE_GVG ? GUILD_WAR : ARENA;
}

EventTargetWindow::EventTargetWindow(const Ref<EventRef>& event, std::vector<EventTargetData> targets)
    : GameSpriteWindow("event/EventTargetWindow"),
      _event(event),
      _contest(contestOf(*event)),
      _targets(placeList({.rowHeight = EventTargetTile::PITCH}),
               [this](const EventTargetData& target) { return makeTile(target); }) {
    gotoAndStop(_contest.columns);
    // Must come before the rows are set, since the tiles and getCharacterData use the profile
    // without testing it.
    std::erase_if(targets, [](const EventTargetData& target) { return !target.characterData; });
    sort();
    _targets.setRows(std::move(targets));
    onPress("statsBtn", &EventTargetWindow::reverseOrder);
    onPress("fleeBtn", &EventTargetWindow::flee);
    // Back takes the same path as the button, so it asks for confirmation too and cannot just
    // close the window.
    listenForBack(this, &EventTargetWindow::flee);
}

Ref<CharacterData> EventTargetWindow::getCharacterData(int charID) const {
    if (_event->type == EventRef::EVENT_TYPE_PVP)
        for (const EventTargetData& target : _targets.rows())
            if (target.characterData->charID == charID)
                return target.characterData;
    return nullptr;
}

Ref<GameSpriteContainer> EventTargetWindow::makeTile(const EventTargetData& target) {
    const auto tile = make<EventTargetTile>(target, _contest.columns);
    tile->on(Event::SELECT, this, [this, row = tile.get()] { challenge(row); });
    return tile;
}

bool EventTargetWindow::strongestFirst() const {
    // The setting is reached through the contest's member pointer, so the arena and the guild war
    // remember their orders separately.
    return (saveState().*_contest.getSort)(me().id());
}

void EventTargetWindow::sort() {
    // The direction is read once and copied into the comparison, so a changed setting has no
    // effect until this runs again. With stats of 300 and 500, descending puts 500 first.
    _targets.setOrder([descending = strongestFirst()](const EventTargetData& first, const EventTargetData& second) {
        return descending ? first.stats > second.stats : first.stats < second.stats;
    });
}

void EventTargetWindow::reverseOrder() {
    (saveState().*_contest.setSort)(me().id(), !strongestFirst());
    sort();
}

// The battle begins with a push, which closes all windows.
void EventTargetWindow::challenge(const Ref<EventTargetTile>& tile) {
    // The type is copied, so that the count does not depend on the window, which the battle's push
    // closes.
    const auto count = [arena = _event->type == EventRef::EVENT_TYPE_PVP](const Message&) {
        if (arena)
            myAnalytics().incrementValue(Analytics::PVP_BATTLES_PLAYED);
    };
    // The callback holds its own Ref to the tile, so the row stays alive while the team is chosen.
    chooseTeam(*this, _event->getTeamType(), _event->teamRules, [=, this](const Teammates& teammates) {
        ask(*tile, _contest.battle(tile->charID, teammates), {.apply = count});
    });
}

// The list stays after a refusal. It has no other way out, so a second refusal closes it.
void EventTargetWindow::flee() {
    const std::string currency = CurrencyRef::getCurrencyName(EventRef::getCurrencyID(_event->type));
    const auto refuse = [this](int errorCode) {
        // The exchange yields the old flag and sets it: false at the first refusal, true from the
        // second on. The error is shown in both cases.
        if (std::exchange(_fleeRefused, true))
            scrollOut();
        showErrorCode(errorCode);
    };
    confirm(this, lang::UI_FLEE(), lang::UI_FLEE_CONFIRM({currency}), [=, this] {
        ask(*this, _contest.flee(), {.show = [this](const Message&) { scrollOut(); }, .failed = refuse});
    });
}

void askForTargets(GameScreen& parent, const Ref<EventRef>& event, const Ref<Request>& entry,
                   std::function<void(int errorCode)> failed) {
    const auto show = [&parent, event](const Message& reply) {
        DialogManager::showDialog(make<EventTargetWindow>(event, EventTargetData::listFromMessage(reply)),
                                  {.parent = &parent});
    };
    ask(parent, entry,
        {.always = [](const Message& reply) { me().checkTimerChanges(reply); },
         .show = show,
         .failed = std::move(failed)});
}
