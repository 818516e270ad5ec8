// Checks all packaged pictures and puts them into the one file that the program reads: packart FOLDER OUTPUT
#include <algorithm>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <vector>

#include "runtime/layout/PackagedArt.h"

namespace fs = std::filesystem;

namespace {

// Gives the whole file with a line break at its end, so that what is appended next begins on a new
// line; an empty file becomes one line break. Reading through buffer iterators sets no flag on the
// stream, so the check throws for a file that did not open.
std::string read(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    std::string text(std::istreambuf_iterator<char>(file), {});
    if (!file)
        throw std::runtime_error(path.string() + ": cannot be read");
    return text.ends_with('\n') ? text : text + '\n';
}

// Takes .txt files from subfolders only; those directly in the folder, such as the palette, are
// not pictures.
std::vector<fs::path> picturesBelow(const fs::path& folder) {
    std::vector<fs::path> paths;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder))
        if (entry.path().extension() == ".txt" && entry.path().parent_path() != folder)
            paths.push_back(entry.path());
    // Directories are walked in no fixed order, and sorting keeps the output the same from run to
    // run.
    std::ranges::sort(paths);
    return paths;
}

std::string pack(const fs::path& folder) {
    fs::path paletteFile = folder / "palette.txt";
    std::string packed = read(paletteFile);
    Palette palette = Palette::parse(packed, paletteFile.string());
    for (const fs::path& path : picturesBelow(folder)) {
        std::string text = read(path);
        ArtText art = ArtText::parse(text, path.string());
        // The pixels are dropped: drawing each frame only lets its faults come out as exceptions
        // here.
        for (int frame = 1; frame <= art.frameCount(); ++frame)
            art.pixels(frame, palette);
        packed += PackagedArt::MARK;
        packed += path.lexically_relative(folder).replace_extension().generic_string() + '\n' + text;
    }
    return packed;
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 3) {
        std::fprintf(stderr, "packart FOLDER OUTPUT\n");
        return 2;
    }
    try {
        // Packing ends before the output is opened, so a picture that throws leaves an earlier
        // output as it was.
        std::string packed = pack(arguments[1]);
        std::ofstream output(arguments[2], std::ios::binary);
        // Without the flush, a late write error would surface only in the destructor, which
        // reports nothing.
        if (!output.write(packed.data(), std::streamsize(packed.size())).flush())
            throw std::runtime_error(std::string(arguments[2]) + ": cannot be written");
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
