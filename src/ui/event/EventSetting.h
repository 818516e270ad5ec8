// A choice in an event's window that the device remembers for each character.
#pragma once

#include "model/character/Character.h"
#include "model/character/Me.h"
#include "model/utility/SaveState.h"

struct EventSetting {
    int read() const { return (saveState().*getter)(me().id()); }
    void write(int value) const { (saveState().*setter)(me().id(), value); }

    int (SaveState::*getter)(int charID) const = nullptr;
    void (SaveState::*setter)(int charID, const int& value) = nullptr;
};
