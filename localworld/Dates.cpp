#include "localworld/Dates.h"

#include <fmt/chrono.h>

#include "runtime/time/RunClock.h"

std::string dateText(std::time_t date) {
    return fmt::format("{:%Y/%m/%d %H:%M:%S} GMT+0000", fmt::gmtime(date));
}

std::string dateFromNow(double seconds) {
    return dateText(RunClock::wallTime() / 1000 + std::time_t(seconds));
}
