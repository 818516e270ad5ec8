// Dates as the client reads them.
#pragma once

#include <ctime>
#include <string>

std::string dateText(std::time_t date);
// Some seconds from now, or ago.
std::string dateFromNow(double seconds = 0);
