// Diagnostics on the standard error output, a line each.
#pragma once

#include <functional>
#include <string>

// Log a line with the prefix "WARNING: " or "ERROR: ".
void warn(const std::string& line);
void error(const std::string& line);
// Logs the line and ends the program.
[[noreturn]] void giveUp(const std::string& line);
// Logs progress, only if ORMSGATE_TRACE is set in the environment.
void trace(const std::string& line);

// Redirects all lines, traces included, to the function. An empty function restores the default.
void setLogSink(std::function<void(const std::string&)> sink);
