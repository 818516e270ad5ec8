// The residents speak English; whoever plays in another of the world's languages hears and reads them in that.
#pragma once

#include <string>

#include "runtime/net/Message.h"

namespace world {

class Player;

// Returns a line of the residents in the listener's language, and any other text as it is.
std::string heardBy(const Player& listener, const std::string& line);
// Returns the chat message with its text in the listener's language.
Message heardBy(const Player& listener, Message message);

}  // namespace world
