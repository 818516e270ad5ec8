// Decides what the player is shown next whenever no window is open. Each pass opens at most one thing; the next pass
// runs when that is gone.
#pragma once

#include "dalcs/Request.h"
#include "extensions/Timeout.h"
#include "model/character/Me.h"

class CheckChain : public LoginPart {
public:
    CheckChain();

    // Runs while the chain waits for an answer.
    Timeout wait;
};

// Runs one pass. Returns whether it opened something or started a request.
bool runCheckChain();
// Lets the chain wait for the answer to a claim, which may open a window. Returns the claim.
Ref<Request> holdCheckChain(const Ref<Request>& claim);
