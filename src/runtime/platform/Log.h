// Diagnostics on the standard error output, a line each.
#pragma once

#include <functional>
#include <string>

// Logs a line as it is.
void logLine(const std::string& line);
// Log a line with the prefix "WARNING: " or "ERROR: ".
void warn(const std::string& line);
void error(const std::string& line);
// Logs the line and ends the program.
[[noreturn]] void giveUp(const std::string& line);
// Logs progress if ORMSGATE_TRACE in the environment asks for it: 1 for everything, or a list such as scene,music for
// the lines that begin with "scene: " or "music: ". The other subjects are window, request and answer.
void trace(const std::string& line);

// Redirects all lines, traces included, to the function. An empty function restores the default.
void setLogSink(std::function<void(const std::string&)> sink);
