// Dates as the client reads them.
#pragma once

#include <ctime>
#include <string>

// On the run clock.
std::time_t now();

std::string dateText(std::time_t date);
// Some seconds from now, or ago.
std::string dateFromNow(double seconds = 0);
// The date of such a text; 0 for another one.
std::time_t dateOf(const std::string& text);
