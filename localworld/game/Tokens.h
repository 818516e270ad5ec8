// What clients prove themselves with.
#pragma once

#include <string>

namespace world {

struct Request;

// The hash in which clients send a password, and vouch for the user of a phone.
std::string clientHash(const std::string& text);
// Throws a Refusal if the request's token does not fit its platform user. A portal or a store would be asked about its
// tokens; here any will do.
void checkToken(const Request& request);

}  // namespace world
