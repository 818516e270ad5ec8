// Small random errors in otherwise valid messages, for finding out what the client takes on trust.
#pragma once

#include "runtime/net/Message.h"

namespace world {

// Returns a copy in which a few values, at any depth, are missing or extreme, or a list is cut or repeats an entry.
// In a compressed table the same happens to some attributes. The same seed does the same damage.
Message damaged(const Message& message, unsigned seed);

}  // namespace world
