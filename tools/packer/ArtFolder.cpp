/*
 * Finds text files across an ordered list of folders and turns them into parsed pictures. Every
 * read goes through text, where the first folder that has the file wins, so an earlier folder can
 * replace single files of a later one. Patterns are resolved over all folders together, into one
 * sorted set of paths without their endings.
 */
#include "tools/packer/ArtFolder.h"

#include <stdexcept>

#include "runtime/storage/Storage.h"

namespace {

std::vector<std::string> pictures(const std::filesystem::path& folder, const std::filesystem::path& within) {
    std::vector<std::string> paths;
    if (std::filesystem::is_directory(folder / within))
        for (const auto& entry : std::filesystem::directory_iterator(folder / within))
            if (entry.path().extension() == ".txt")
                paths.push_back((within / entry.path().stem()).generic_string());
    return paths;
}

}  // namespace

// The palette is read by text, which searches _folders, so _folders must stay declared before
// _palette.
ArtFolder::ArtFolder(std::vector<std::filesystem::path> folders)
    : _folders(std::move(folders)),
      _palette(Palette::parse(text("palette.txt"), "palette.txt")) {}

std::string ArtFolder::text(const std::string& file) const {
    for (const std::filesystem::path& folder : _folders)
        if (std::optional<std::string> content = readFile(folder / file))
            return *content;
    throw std::runtime_error("there is no " + file);
}

ArtText ArtFolder::picture(const std::string& path) const {
    return ArtText::parse(text(path + ".txt"), path + ".txt");
}

std::vector<std::string> ArtFolder::matching(const std::vector<std::string>& patterns) const {
    std::set<std::string> found;
    for (const std::string& pattern : patterns)
        if (pattern.starts_with('-'))
            found.erase(pattern.substr(1));
        else
            found.merge(matching(pattern));
    return {found.begin(), found.end()};
}

std::set<std::string> ArtFolder::matching(const std::string& pattern) const {
    const std::size_t star = pattern.find('*');
    // A path without * is passed on unchecked; a missing file shows up only when it is read.
    if (star == std::string::npos)
        return {pattern};
    const std::string before = pattern.substr(0, star), after = pattern.substr(star + 1);
    std::set<std::string> found;
    for (const std::filesystem::path& folder : _folders)
        for (const std::string& path : pictures(folder, std::filesystem::path(pattern).parent_path()))
            if (path.size() >= before.size() + after.size() && path.starts_with(before) && path.ends_with(after))
                found.insert(path);
    if (found.empty())
        throw std::runtime_error("no picture fits " + pattern);
    return found;
}
