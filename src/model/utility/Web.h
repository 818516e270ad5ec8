// Addresses on the web.
#pragma once

#include <string>

namespace Util {

// Ends in a number that no cache has seen.
std::string cacheBreak(const std::string& address);
// Opens a page in the player's browser; nothing but a web page.
void loadWebsite(const std::string& address);

}  // namespace Util
