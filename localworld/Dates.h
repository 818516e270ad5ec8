// The world's clock, and dates as the client reads them.
#pragma once

#include <cstdint>
#include <ctime>
#include <string>

// The world's time since 1970, in seconds and in milliseconds: the wall clock, plus what the world has been moved on.
// Everything that is saved or falls due uses this clock.
std::time_t now();
std::int64_t nowMilliseconds();
// How far the world is ahead of the wall clock, in seconds. Clients learn the time when they connect.
std::int64_t clockLead();
void setClockLead(std::int64_t seconds);
// The seconds of a text such as "90s", "-5m", "2h" or "1d".
std::int64_t secondsOf(const std::string& span);

// A date in the time zone of this machine, in which the world counts its days. It names no zone, so that a client
// elsewhere reads the same days.
std::string dateText(std::time_t date);
// A date in UTC, as administrators' records have it.
std::string recordDate(std::time_t date);
// A date `seconds` from now; negative values lie in the past.
std::string dateFromNow(double seconds = 0);
// Parses what dateText() writes; returns 0 for anything else.
std::time_t dateOf(const std::string& text);
// The number of the day since 1970, in the time zone of this machine.
int dayOf(std::time_t date);
// Whether the date is today or later.
bool isToday(std::time_t date);
