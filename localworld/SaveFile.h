// The file in which a world is kept between runs. It is replaced as a whole, and carries a checksum.
#pragma once

#include <filesystem>
#include <string>

class SaveFile {
public:
    explicit SaveFile(std::filesystem::path path) : _path(std::move(path)) {}

    // Returns the saved data; empty if there is none. A damaged file is renamed, with a warning.
    std::string read();
    // Does nothing if the data has not changed.
    void write(const std::string& data);
    // Renames the file to an unused name with that suffix. Returns the new path.
    std::filesystem::path setAside(const std::string& suffix);

private:
    const std::filesystem::path _path;
    std::string _written;
    bool _failing = false;
};
