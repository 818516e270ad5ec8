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

    // By the path below the art folder, such as "ui/window". A fault is thrown as a std::runtime_error, or gives
    // nothing and a line in the log.
    static const ArtText& get(const std::string& path);
    static const ArtText* find(const std::string& path);
    static const Palette& palette();
    // One frame, from 1. Each is made once.
    static Ref<Picture> picture(const std::string& path, int frame);
};
