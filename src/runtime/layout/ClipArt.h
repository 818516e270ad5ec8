// The content of a clip file as plain data: timelines and their pictures. Nothing in it can run.
#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "runtime/layout/Timeline.h"

struct ClipArt {
    // One number of the palette for each pixel; 0 is transparent.
    struct Picture {
        int width = 0, height = 0;
        // The anchor point, from the upper left corner.
        Point pivot{};
        std::vector<std::uint8_t> cells{};
    };

    struct Key {
        int frame = 1;
        bool shown = true;
        int picture = -1;
        Timeline::Place place{};  // without a size
    };

    // Shows a clip, or the pictures that its keys name.
    struct Slot {
        std::string name;
        int clip = -1;
        std::vector<Key> keys;
    };

    struct Clip {
        int frames = 1;
        std::vector<Timeline::Label> labels;
        std::vector<Slot> slots;
    };

    std::vector<std::uint32_t> palette;  // 0xRRGGBBAA, from number 1 on
    std::vector<Picture> pictures;
    std::vector<Clip> clips;  // each shows only earlier ones; the last is the whole

    // Uncompressed it is a good seed for a fuzzer.
    std::vector<std::uint8_t> pack(bool compressed = true) const;
    // Throws a std::runtime_error for a broken file, and for one that exceeds the size limits.
    static ClipArt unpack(std::span<const std::uint8_t> file);
};
