// Diagnostics on the standard error output, a line each.
#pragma once

#include <functional>
#include <string>

// What is wrong, behind "WARNING: ", and what is missing because of it, behind "ERROR: ".
void warn(const std::string& line);
void error(const std::string& line);
// Ends the program, which cannot go on after that.
[[noreturn]] void giveUp(const std::string& line);
// What is going on. It is told only if the environment has ORMSGATE_TRACE.
void trace(const std::string& line);

// Hands every line to the function instead, whatever the environment says. Without a function all is as it was.
void setLogSink(std::function<void(const std::string&)> sink);
