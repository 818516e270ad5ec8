// Messages as people read and write them, for logs, consoles and tests:
//
//   {cha1: 7, cha5: 1200L, moun7: 0.5, cha2: "Wren", cha15: true, cha17: [1, 0], ite3: [{ite0: 3}], xml3: <78 9c>}
//
// A long ends with L, a real has a point. An empty list names its type if it is not one of messages: int[], long[],
// bool[].
#pragma once

#include "runtime/net/Message.h"

std::string toText(const Message& message);
// Empty unless the text is exactly one message.
std::optional<Message> messageFromText(std::string_view text);
