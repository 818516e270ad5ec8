/*
 * Builds addresses that get past caches and opens web pages outside the game.
 */
#include "model/utility/Web.h"

#include "model/utility/Parse.h"
#include "model/utility/Random.h"
#include "runtime/platform/Application.h"

namespace Util {

std::string cacheBreak(const std::string& address) {
    // Expects an address without a query of its own, as this starts one.
    return address + "?v=" + std::to_string(randomInt(0, 9999999));
}

void loadWebsite(const std::string& address) {
    if (findWord(address, "http://") == 0 || findWord(address, "https://") == 0)
        Application::current().openAddress(address);
}

}  // namespace Util
