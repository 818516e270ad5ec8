// Says in the log what client and server tell each other.
#pragma once

#include <string>

class Message;

// The command's name and the message's numbers: `GameCommand::ENTER_ZONE_NODE {act0: 5, dal0: 0, zon1: 8}`. Texts are
// left out: passwords and tokens are among them, and what players write to each other.
std::string describe(const std::string& extension, const Message& message);
