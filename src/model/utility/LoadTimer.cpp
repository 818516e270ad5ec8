#include "model/utility/LoadTimer.h"

#include <map>

#include "model/utility/Numbers.h"
#include "runtime/platform/Log.h"
#include "runtime/time/RunClock.h"

namespace Util {

namespace {

std::map<std::string, std::int64_t> starts;

}  // namespace

void startLoadTimer(const std::string& link) {
    starts[link] = RunClock::now();
}

void endLoadTimer(const std::string& link) {
    auto start = starts.find(link);
    std::int64_t elapsed = start == starts.end() ? 0 : RunClock::now() - start->second;
    if (elapsed > 4)
        trace(numberFormat(double(elapsed)) + " Milliseconds: " + link);
}

}  // namespace Util
