#include "ui/gauntlet/GauntletEventWindow.h"

#include "dalcs/RunDALC.h"
#include "model/event/GauntletEventBook.h"
#include "model/language/LanguageLink.h"

namespace {

constexpr EventDescription GAUNTLET_EVENT{
    .type = EventRef::EVENT_TYPE_GAUNTLET,
    .layout = "gauntlet/GauntletEventWindow",
    .stats = GauntletDALC::doEventStats,
    .lootCheck = GauntletDALC::doEventLootCheck,
    .bonus = {&SaveState::getGauntletEventBonus, &SaveState::setGauntletEventBonus},
    .help = lang::GAUNTLET_HELP_DESC};

constexpr RunDescription GAUNTLET_RUN{
    .enter = GauntletDALC::doEventEnter,
    .difficulty = {&SaveState::getGauntletEventDifficulty, &SaveState::setGauntletEventDifficulty},
    .tierOf = GauntletEventBook::getDifficultyTier};

}  // namespace

GauntletEventWindow::GauntletEventWindow() : RunEventWindow(GAUNTLET_EVENT, GAUNTLET_RUN) {}
