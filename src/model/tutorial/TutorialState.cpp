/*
 * Holds the tutorial flags of the logged-in character. Marking a step changes the flag and reports
 * the step at once, but the server hears of it only through save, which sends the whole list.
 */
#include "model/tutorial/TutorialState.h"

#include "dalcs/CharacterDALC.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/platform/GameAnalytics.h"
#include "model/tutorial/TutorialData.h"

namespace {

// Item tables may name any number as a step.
constexpr int MAX_STEPS = 1000;

void reportStep(int step) {
    // Steps without a description skip this report but still go out as a custom event: step 7 is
    // sent as tutorial_7 in any case.
    if (const TutorialData* data = TutorialData::lookup(step))
        FernwickAnalytics::trackTutorialStep({data->name, data->desc, data->step, data->finalized});
    const std::string id = std::to_string(step);
    gameAnalytics().customEvent("tutorial_" + id, "tutorial", id);
}

}  // namespace

TutorialState::TutorialState(const Message& record) : _states(record.get(wire::CHARACTER_TUTORIAL)) {}

void TutorialState::setState(int step, bool state) {
    // The limit also keeps the resize below from growing the list to an arbitrary size.
    if (step < 0 || step >= MAX_STEPS)
        return;
    // Steps in between are filled with false: with 5 flags, step 8 makes the list 9 long, and 5 to
    // 7 are unset. Growing counts as a change even if the new state is false.
    if (step >= int(_states.size()))
        _states.resize(step + 1);
    else if (_states[step] == state)
        return;
    _states[step] = state;
    _changed = true;
    if (state)
        reportStep(step);
}

void TutorialState::save() {
    // Clears the mark while reading it, so a second call sends nothing until another flag changes.
    if (std::exchange(_changed, false))
        CharacterDALC::doSaveTutorial(_states);
}

void checkTutorialChanges() {
    if (loggedIn())
        mine<TutorialState>().save();
}

void validateTutorialState(int step) {
    // The login is checked first, because the flags belong to the logged-in character.
    if (!loggedIn() || mine<TutorialState>().getState(step))
        return;
    mine<TutorialState>().setState(step);
    checkTutorialChanges();
}
