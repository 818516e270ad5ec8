// The motion of puppets, as it is written down in art/figure/motion.txt, which explains its own form.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/layout/Timeline.h"

struct Motion {
    // From a frame on, until the next row of the table.
    struct Key {
        int frame = 1;
        // From the place of rest, in art pixels, and clockwise.
        int x = 0, y = 0, turn = 0;
        bool shown = true;
        // The frame of the part's picture, where the table gives one.
        std::string picture{};
    };

    struct Part {
        std::string name;
        Point rest;
        std::string picture;
        std::vector<Key> keys{{}};
    };

    int frames = 0;
    std::vector<Timeline::Label> labels;
    std::vector<Part> parts;

    // All clips of the file by their names. Faults are thrown as a std::runtime_error that names the line.
    static std::map<std::string, Motion> parse(std::string_view text, const std::string& source);
};
