// The pictures that come with the program. The build has put their files into one, each behind a line with its name.
#pragma once

#include <string>
#include <string_view>

#include "runtime/layout/ArtText.h"

class PackagedArt {
public:
    static constexpr std::string_view FILE = "art.txt";
    // Begins the line with a picture's name. No row of a picture begins like this.
    static constexpr std::string_view MARK = "== ";

    // Takes the path below the art folder, such as "ui/window". On a fault, get() throws a std::runtime_error; find()
    // logs it and returns null.
    static const ArtText& get(const std::string& path);
    static const ArtText* find(const std::string& path);
    static const Palette& palette();
    // One frame, from 1. Each is made once.
    static Ref<Picture> picture(const std::string& path, int frame);
};
