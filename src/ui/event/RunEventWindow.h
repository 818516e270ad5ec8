// The window of an event that is entered with a difficulty and a team: the rift, the gauntlet, the invasion. The layout
// adds the place "difficulty".
#pragma once

#include "model/language/LanguageLink.h"
#include "model/team/TeammateData.h"
#include "ui/event/EventWindow.h"

class DifficultyDropdown;
class EventTierRef;

struct RunDescription {
    Command<int, int, Messages> enter;
    EventSetting difficulty;
    TextKey difficultyTitle = lang::UI_DIFFICULTY;
    // Colours and names the difficulties.
    Ref<EventTierRef> (*tierOf)(int difficulty) = nullptr;
    // Called when the server has accepted an entry.
    void (*entered)() = nullptr;
};

class RunEventWindow : public EventWindow {
protected:
    RunEventWindow(const EventDescription& event, const RunDescription& run) : EventWindow(event), _run(run) {}

    void showStats() override;

private:
    void play() override;
    bool allowEnter() const override;
    void enter(const Teammates& teammates);

    const RunDescription _run;
    DifficultyDropdown* _difficulty = nullptr;
};
