// Claims the loot that ended events have left for the player, one event at a time.
#pragma once

// Starts the first claim that is due. Returns whether there was one.
bool checkEventLoot();
// Whether a claim waits for its reply.
bool isClaimingEventLoot();
