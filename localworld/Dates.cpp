#include "localworld/Dates.h"

#include <fmt/chrono.h>

#include "runtime/time/RunClock.h"

std::time_t now() {
    return RunClock::wallTime() / 1000;
}

std::string dateText(std::time_t date) {
    return fmt::format("{:%Y/%m/%d %H:%M:%S} GMT+0000", fmt::gmtime(date));
}

std::string dateFromNow(double seconds) {
    return dateText(now() + std::time_t(seconds));
}

std::time_t dateOf(const std::string& text) {
    std::tm date{};
    return strptime(text.c_str(), "%Y/%m/%d %H:%M:%S", &date) ? timegm(&date) : 0;
}
