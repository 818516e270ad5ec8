#include "runtime/platform/Log.h"

#include <iostream>

namespace {

std::function<void(const std::string&)> sink;

}  // namespace

void trace(const std::string& line) {
    if (sink)
        sink(line);
    else
        std::cerr << line << '\n';
}

void warn(const std::string& line) {
    trace("WARNING: " + line);
}

void setLogSink(std::function<void(const std::string&)> next) {
    sink = std::move(next);
}
