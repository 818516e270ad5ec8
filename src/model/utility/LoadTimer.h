// Tells developers how long a step of loading takes.
#pragma once

#include <string>

namespace Util {

void startLoadTimer(const std::string& link);
// Traces the time since the start, if it is long enough to be noticed.
void endLoadTimer(const std::string& link);

}  // namespace Util
