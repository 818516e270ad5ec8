// Rankings as clients get them.
#pragma once

#include "localworld/game/TimedEvent.h"

namespace world {

// The rows of a leaderboard. Those of players carry their profiles.
Messages leaderboardRows(const std::vector<TimedEvent::Place>& places);
// For the message that enters a room: the three best of the last arena season and fishing contest, if there were any.
Message statueRecords(const GameServer& server);

}  // namespace world
