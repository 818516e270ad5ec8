/*
 * Describes the arena event to the shared EventWindow and adds the strip of team members, the
 * history button and a tutorial hint. The strip follows the player's teams through their change
 * event, so an edit made in another window redraws it without a direct call. Playing passes the
 * entry request to askForTargets, which deals with the opponents.
 */
#include "ui/pvp/PvPEventWindow.h"

#include "dalcs/PvPDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/character/Counter.h"
#include "model/team/Teams.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/event/EventTargetWindow.h"
#include "ui/pvp/PvPEventHistoryWindow.h"
#include "ui/pvp/TeamMemberTile.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/ListView.h"

namespace {

constexpr EventDescription PVP_EVENT{.type = EventRef::EVENT_TYPE_PVP,
                                     .layout = "pvp/PvPEventWindow",
                                     .stats = PvPDALC::doEventStats,
                                     .lootCheck = PvPDALC::doEventLootCheck,
                                     .bonus = {&SaveState::getPvPEventBonus, &SaveState::setPvPEventBonus},
                                     .playAwaitsStats = false};

}  // namespace

PvPEventWindow::PvPEventWindow()
    : EventWindow(PVP_EVENT),
      teamList(placeList({.rowHeight = 52, .columnWidth = 52, .centered = true, .horizontal = true})) {
    onPress("historyBtn", &PvPEventWindow::showHistory);
    me().teams->addEventListener(Event::CHANGE, this, &PvPEventWindow::showTeam);
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &PvPEventWindow::checkTutorial);
}

void PvPEventWindow::play() {
    // The request is built only once entering is allowed, so it carries the bonus chosen at that
    // moment.
    if (allowEnter())
        askForTargets(*this, event(), PvPDALC::doEventEnter(bonusID()));
}

void PvPEventWindow::showEvent() {
    // A team of one slot leaves nothing to arrange, so the button needs at least two slots, and an
    // event.
    Util::setObjectEnabled(&part<DisplayObject>("teamBtn"), event() && event()->teamRules.slots > 1);
    showTeam();
}

// A missing team is made up, and drawn when its change is heard. The server learns of it only when the player saves it.
void PvPEventWindow::showTeam() {
    if (!event())
        return teamList.setCount(0, {});
    const TeamRules& rules = event()->teamRules;
    // The change set off by setTeam leads back into this method. The second pass must find the
    // team under the same type and rules; otherwise the two would call each other without end.
    if (const TeamData* team = me().teams->getTeam(TeamData::TYPE_PVP, rules))
        teamList.setRows(team->teammates, makeTeamMemberTile);
    else
        me().teams->setTeam({TeamData::TYPE_PVP, rules, getAutoAssignedTeam(rules)});
}

void PvPEventWindow::showHistory() {
    DialogManager::showDialog(make<PvPEventHistoryWindow>(), {.parent = this});
}

// Runs when the window has finished scrolling in. The window must still be the last dialog, or the
// arrow would point at a button that another one covers, and the player needs at least one ticket
// to follow the hint.
void PvPEventWindow::checkTutorial() {
    if (enabled() && DialogManager::getLastDialog() == this && playable() && me().tickets->value() > 0)
        Tutorial::showStep(Tutorial::PVP_PLAY_BUTTON,
                           {.object = &part<DisplayObject>("playBtn"), .arrow = Tutorial::DOWN});
}
