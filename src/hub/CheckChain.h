// Decides what the player is shown next whenever no window is open. Each pass opens at most one thing; the next pass
// runs when that is gone.
#pragma once

#include "model/character/Me.h"

class CheckChain : public LoginPart {
public:
    CheckChain();
};

// Runs one pass. Returns whether it opened something or started a request.
bool runCheckChain();
