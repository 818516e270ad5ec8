// Tells in the log how long something took to load.
#pragma once

#include <string>

namespace Util {

void startLoadTimer(const std::string& link);
// Measures from the start, however often it is called. What took no time worth telling is not told.
void endLoadTimer(const std::string& link);

}  // namespace Util
