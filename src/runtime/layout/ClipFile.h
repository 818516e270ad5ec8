// Served art: timelines and their pictures, packed into one file.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

struct Timeline;

class ClipFile {
public:
    // Part of the name of every such file, and of no other content.
    static constexpr const char* SUFFIX = ".clp";

    // Returns a timeline that any number of clips can share. For a broken or oversized file, returns null and logs the
    // source and the fault.
    static std::shared_ptr<const Timeline> read(std::span<const std::uint8_t> file, const std::string& source);
};
