/*
 * Measures the time between a start and an end call that name the same link, and traces it when it
 * exceeds a small threshold.
 */
#include "model/utility/LoadTimer.h"

#include <map>

#include "model/utility/Numbers.h"
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"

namespace Util {

namespace {

constexpr int UNNOTICED_MILLISECONDS = 4;

std::map<std::string, std::int64_t> starts;

}  // namespace

// A second start for the same link replaces the first.
void startLoadTimer(const std::string& link) {
    starts[link] = RunClock::now();
}

// An end without a start does nothing. The entry stays, so another end measures from the same
// start.
void endLoadTimer(const std::string& link) {
    const auto start = starts.find(link);
    if (start == starts.end() || start->second == 0)
        return;
    if (const std::int64_t elapsed = RunClock::now() - start->second; elapsed > UNNOTICED_MILLISECONDS)
        trace(numberFormat(double(elapsed)) + " Milliseconds: " + link);
}

}  // namespace Util
