#include "runtime/platform/Log.h"

#include <cstdlib>
#include <iostream>

namespace {

std::function<void(const std::string&)> sink;

}  // namespace

void logLine(const std::string& line) {
    if (sink)
        sink(line);
    else
        std::cerr << line << '\n';
}

void warn(const std::string& line) {
    logLine("WARNING: " + line);
}

void error(const std::string& line) {
    logLine("ERROR: " + line);
}

void giveUp(const std::string& line) {
    error(line);
    // The caller may be inside a constructor, where an orderly shutdown is impossible.
    std::_Exit(EXIT_FAILURE);
}

void trace(const std::string& line) {
    static const char* value = std::getenv("ORMSGATE_TRACE");
    static const std::string wanted = "," + std::string(value ? value : "") + ",";
    const std::string subject = line.substr(0, line.find(": "));
    if (sink || wanted == ",1," || wanted.find("," + subject + ",") != std::string::npos)
        logLine(line);
}

void setLogSink(std::function<void(const std::string&)> next) {
    sink = std::move(next);
}
