#include "ui/event/RunEventWindow.h"

#include "ui/dialog/Ask.h"
#include "ui/event/DifficultyDropdown.h"
#include "ui/team/TeamOpeners.h"

// A player who has not scored yet begins a little below the highest difficulty, whatever was chosen before.
void RunEventWindow::showStats() {
    constexpr int EASIER_BY = 2;
    EventWindow::showStats();
    const int highest = stats().difficulty;
    const int preselected = stats().points > 0 ? _run.difficulty.read() : std::max(highest, EASIER_BY + 1) - EASIER_BY;
    _difficulty =
        &place("difficulty", make<DifficultyDropdown>(DifficultyDropdown::Options{.title = _run.difficultyTitle(),
                                                                                  .setting = _run.difficulty,
                                                                                  .highest = highest,
                                                                                  .preselected = preselected,
                                                                                  .tierOf = _run.tierOf}));
}

bool RunEventWindow::allowEnter() const {
    return EventWindow::allowEnter() && _difficulty->checkChosen();
}

void RunEventWindow::play() {
    if (allowEnter())
        chooseTeam(*this, event()->getTeamType(), event()->teamRules, [this](const Teammates& team) { enter(team); });
}

// The event may have ended while the team was chosen. The loading window stays until the scene's push.
void RunEventWindow::enter(const Teammates& teammates) {
    if (!allowEnter())
        return;
    ask(*this, _run.enter(_difficulty->difficulty(), bonusID(), teammates),
        {.disable = false,
         .keepLoading = true,
         .always = [](const Message& reply) { me().checkTimerChanges(reply); },
         .apply =
             [entered = _run.entered](const Message&) {
                 if (entered)
                     entered();
             }});
}
