/*
 * Fits the general run window to the invasion by handing it two constant descriptions, and adds
 * the community's points and the tier bar each time the stats are shown.
 */
#include "ui/invasion/InvasionEventWindow.h"

#include "dalcs/RunDALC.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "ui/invasion/InvasionTierBar.h"

namespace {

constexpr EventDescription INVASION_EVENT{
    .type = EventRef::EVENT_TYPE_INVASION,
    .layout = "invasion/InvasionEventWindow",
    .stats = InvasionDALC::doEventStats,
    .lootCheck = InvasionDALC::doEventLootCheck,
    .bonus = {&SaveState::getInvasionEventBonus, &SaveState::setInvasionEventBonus},
    .help = lang::INVASION_HELP_DESC};

constexpr RunDescription INVASION_RUN{
    .enter = InvasionDALC::doEventEnter,
    .difficulty = {&SaveState::getInvasionEventDifficulty, &SaveState::setInvasionEventDifficulty},
    .difficultyTitle = lang::UI_WAVE};

}  // namespace

InvasionEventWindow::InvasionEventWindow() : RunEventWindow(INVASION_EVENT, INVASION_RUN) {}

void InvasionEventWindow::showStats() {
    RunEventWindow::showStats();
    const double points = stats().communityPoints;
    // Unknown points come as -1 and show a dash, and so do 0 points.
    showText("communityTxt", points > 0 ? Util::numberFormat(points, false) : "-");
    // The cast is unchecked, so the event has to be an invasion or null; null stays null and gives
    // an empty bar.
    place("tiers", make<InvasionTierBar>(static_cast<const InvasionEventRef*>(event().get()), points));
}
