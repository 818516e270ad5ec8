// Which tutorial steps the logged-in character has been shown. The server keeps the flags between logins.
#pragma once

#include <vector>

#include "model/character/Me.h"
#include "model/tutorial/TutorialSteps.h"

class TutorialState : public LoginPart {
public:
    explicit TutorialState(const Message& record);

    // False for a step beyond the list.
    bool getState(int step) const { return step >= 0 && step < int(_states.size()) && _states[step]; }
    // Marks a step without saving it, and reports it to the analytics if it is new.
    void setState(int step, bool state = true);
    const std::vector<bool>& states() const { return _states; }
    // Whether there is a change that the server does not have yet.
    bool changed() const { return _changed; }
    // Sends all flags if one has changed.
    void save();

private:
    std::vector<bool> _states;
    bool _changed = false;
};

// Saves the steps that were marked since the last save, if there are any.
void checkTutorialChanges();
// Marks a step and saves, unless it is marked already: for steps that the player has found without the guide.
void validateTutorialState(int step);
