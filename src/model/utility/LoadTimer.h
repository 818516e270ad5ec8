// Logs how long something took to load.
#pragma once

#include <string>

namespace Util {

void startLoadTimer(const std::string& link);
// Always measures from the start. Negligible times are not logged.
void endLoadTimer(const std::string& link);

}  // namespace Util
