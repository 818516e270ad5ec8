// Keeps tutorial, stories and arrival popups away from a test player who has not asked for them.
#pragma once

namespace world {
class GameServer;
class Player;
}  // namespace world

// Changes the character just before the login.
void quietInWorld(world::GameServer& server, world::Player& player);
// Marks all stories as seen. A test that wants them calls saveState().clearDialogsSeen().
void quietAfterLogin();
