// The table of layers in docs/design.md, held against the includes.
#include <gtest/gtest.h>

#include <map>
#include <regex>

#include "runtime/platform/Package.h"
#include "runtime/storage/Storage.h"

namespace {

// Names are those of the folders and files right below src.
const std::map<std::string, int> LAYERS = {{"runtime", 0},    {"com", 1}, {"events", 1}, {"server", 1}, {"model", 2},
                                           {"dalcs", 3},      {"ui", 4},  {"hub", 5},    {"start", 6},  {"Main.h", 6},
                                           {"extensions", 3}, {"Main.cpp", 6}};

// "ui/zone/ZoneOpeners.h" gives "ui". Without a slash find() returns npos and the whole name is
// kept, which is why the table also lists Main.h and Main.cpp.
std::string folderOf(const std::string& path) {
    return path.substr(0, path.find('/'));
}

// Finds includes in quotes only, so those in angle brackets are not held to the layers. A file
// that cannot be read counts as empty.
std::vector<std::string> includesOf(const std::filesystem::path& file) {
    static const std::regex include("#include \"([^\"]+)\"");
    const std::string code = readFile(file).value_or("");
    return {std::sregex_token_iterator(code.begin(), code.end(), include, 1), {}};
}

TEST(LayersTest, NothingIncludesWhatStandsAboveIt) {
    const std::filesystem::path source = std::filesystem::canonical(packageFolder() / "layout/../../src");
    int files = 0;
    for (const auto& file : std::filesystem::recursive_directory_iterator(source)) {
        if (!file.is_regular_file())
            continue;
        const std::string path = std::filesystem::relative(file, source).generic_string();
        const std::string folder = folderOf(path);
        // These source files may include upwards: a .cpp in ui may use hub although 5 is above 4.
        // Their headers may not.
        const bool free = path.ends_with(".cpp") && (folder == "model" || folder == "ui" || folder == "hub");
        for (const std::string& included : includesOf(file)) {
            // Must come first, since at() below throws for an unknown folder. An include without
            // its folder fails here too.
            ASSERT_TRUE(LAYERS.contains(folder) && LAYERS.contains(folderOf(included))) << path << ": " << included;
            EXPECT_TRUE(free || LAYERS.at(folderOf(included)) <= LAYERS.at(folder)) << path << " includes " << included;
        }
        ++files;
    }
    // Keeps a walk through a wrong or nearly empty folder from passing unnoticed.
    EXPECT_GT(files, 1000);
    // The local world stands outside the table and has no exception for its .cpp files.
    const std::filesystem::path world = source / "../localworld";
    for (const auto& file : std::filesystem::recursive_directory_iterator(world))
        for (const std::string& included : includesOf(file))
            EXPECT_TRUE(folderOf(included) == "localworld" || folderOf(included) == "runtime" ||
                        folderOf(included) == "server")
                << file << " includes " << included;
}

}  // namespace
