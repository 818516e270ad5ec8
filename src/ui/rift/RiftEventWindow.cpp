/*
 * Sets up the shared window for events with runs by means of two constant descriptions: one for
 * the event itself, one for entering it. The behaviour lies in the base classes.
 */
#include "ui/rift/RiftEventWindow.h"

#include "dalcs/RunDALC.h"
#include "model/character/Analytics.h"
#include "model/event/RiftEventBook.h"
#include "model/language/LanguageLink.h"

namespace {

// The bonus is a pair of pointers to a getter and a setter, through which the base class can reach
// the rift's own saved value.
constexpr EventDescription RIFT_EVENT{.type = EventRef::EVENT_TYPE_RIFT,
                                      .layout = "rift/RiftEventWindow",
                                      .stats = RiftDALC::doEventStats,
                                      .lootCheck = RiftDALC::doEventLootCheck,
                                      .bonus = {&SaveState::getRiftEventBonus, &SaveState::setRiftEventBonus},
                                      .help = lang::RIFT_HELP_DESC,
                                      .plainLine = true};

constexpr RunDescription RIFT_RUN{
    .enter = RiftDALC::doEventEnter,
    .difficulty = {&SaveState::getRiftEventDifficulty, &SaveState::setRiftEventDifficulty},
    .tierOf = RiftEventBook::getDifficultyTier,
    .entered = [] { myAnalytics().incrementValue(Analytics::DUNGEONS_PLAYED); }};

}  // namespace

RiftEventWindow::RiftEventWindow() : RunEventWindow(RIFT_EVENT, RIFT_RUN) {}
