// Diagnostics: plain lines, and lines that begin with "WARNING: ".
#pragma once

#include <functional>
#include <string>

void trace(const std::string& line);
void warn(const std::string& line);

// Hands every line to the function instead of the standard error output; nothing restores that.
void setLogSink(std::function<void(const std::string&)> sink);
