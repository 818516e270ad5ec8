// Pictures drawn as text, in one folder or several, with the palette beside them.
#pragma once

#include <filesystem>
#include <set>
#include <string>
#include <vector>

#include "runtime/layout/ArtText.h"

class ArtFolder {
public:
    // A missing or broken file is thrown as a std::runtime_error with one clear line.
    explicit ArtFolder(std::vector<std::filesystem::path> folders);

    const Palette& palette() const { return _palette; }
    // A picture by its path without the ending, such as "figure/head".
    ArtText picture(const std::string& path) const;
    std::string text(const std::string& file) const;
    // The pictures that fit these paths, in the order of their names. The last part of a path may contain one *, and a
    // - before a path leaves out that picture.
    std::vector<std::string> matching(const std::vector<std::string>& patterns) const;

private:
    std::set<std::string> matching(const std::string& pattern) const;

    std::vector<std::filesystem::path> _folders;
    Palette _palette;
};
