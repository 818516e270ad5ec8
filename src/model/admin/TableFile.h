// A data table that an administrator has picked from the disk, in the form in which it is uploaded.
#pragma once

#include <filesystem>
#include <string>

struct TableFile {
    // Refuses markup that is malformed, and a table of more than `maxSize` bytes.
    static TableFile read(const std::filesystem::path& path, std::size_t maxSize);

    // The document in UTF-8, without comments, processing instructions and declaration. Empty on a failure.
    std::string xml = {};
    // Why the file is refused, as plain text. Empty on a success, and for a file that cannot be read.
    std::string error = {};
};
