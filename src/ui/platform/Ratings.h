// Asks, once on each device, how the player likes the game, and leads on to the store or to the forums.
#pragma once

// Returns whether the question was due and has opened.
bool checkRatings();
