// Mutes, and the delivery of chat lines.
#pragma once

#include "localworld/game/Request.h"

namespace world {

void muteFor(Player& player, int seconds, int reason);
// Ends a mute whose time is over.
bool isMuted(Player& player);
// A line of chat by `speaker`, for any kind of chat. Refused while the speaker is muted.
Message lineOf(Player& speaker, const std::string& text);

// To all who are in the speaker's channel.
void sayToWorld(const GameServer& server, Player& speaker, const std::string& text);
void sayToGuild(const GameServer& server, Player& speaker, const std::string& text);
void sayPrivately(Player& speaker, Player& other, const std::string& text);

}  // namespace world
