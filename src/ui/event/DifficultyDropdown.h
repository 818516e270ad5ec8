// The choice of a difficulty, from the highest that the server offers downwards. The player's choices are saved.
#pragma once

#include "ui/dropdown/Dropdown.h"
#include "ui/event/EventSetting.h"

class EventTierRef;

class DifficultyDropdown : public Dropdown {
public:
    struct Options {
        std::string title;
        EventSetting setting;
        // At 0 or less the field is empty and disabled.
        int highest;
        // Chosen at first if it is offered; otherwise the highest is.
        int preselected;
        // Only its multiples are offered.
        int step = 1;
        // Colours and names the difficulties; may be null.
        Ref<EventTierRef> (*tierOf)(int difficulty) = nullptr;
    };

    explicit DifficultyDropdown(const Options& options);

    // 0 if there is nothing to choose.
    int difficulty() const { return selectedIndex() < 0 ? 0 : _top - selectedIndex() * _step; }
    // Returns whether a difficulty is chosen. If not, an error dialog says so.
    bool checkChosen() const;

private:
    const int _top, _step;
};
