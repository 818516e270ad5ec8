// One opponent with the points at stake. Its button sends Event::SELECT.
#pragma once

#include "model/event/EventTargetData.h"
#include "ui/profile/ContactTile.h"

class EventTargetTile : public ContactTile {
public:
    static constexpr double PITCH = 54;

    // The target must have a profile. `columns` is a frame of the layout.
    EventTargetTile(const EventTargetData& target, const std::string& columns);

    const int charID;
};
