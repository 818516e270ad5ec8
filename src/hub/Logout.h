// The questions before the player leaves the game.
#pragma once

// Asks whether to log out, on the platforms that allow it.
void doLogoutConfirm();
// Asks whether to end the application. Some Android channels ask in their own way.
void doExitConfirm();
