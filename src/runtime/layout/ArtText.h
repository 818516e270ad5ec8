// Pictures as text: header lines, a blank line, then a grid of palette keys for each frame, one under the other.
// Errors are thrown as a std::runtime_error that names the file, the line and the fault.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/display/Color.h"
#include "runtime/display/Picture.h"

// The colours of the keys, from lines of `key name RRGGBB`.
class Palette {
public:
    static Palette parse(std::string_view text, const std::string& source);

    // Empty for a key that has no colour.
    std::optional<Color> operator[](char key) const { return _colors[static_cast<unsigned char>(key)]; }

private:
    std::array<std::optional<Color>, 256> _colors;
};

struct ArtText {
    static constexpr char TRANSPARENT = '.';
    // No picture is larger, in either direction.
    static constexpr int MAX_SIZE = 2048;

    // One picture of an animation.
    struct Step {
        int frame = 1;
        int ticks = 1;
        // Moves the picture forward and down by art pixels, but not its shadow.
        int dx = 0, dy = 0;
    };
    // A run of steps, counted from 0, both included. Labels may lie within others; the outer one comes first.
    struct Label {
        std::string name;
        int first = 0, last = 0;
    };

    // The source is what messages call the file.
    static ArtText parse(std::string_view text, const std::string& source);

    int frameCount() const { return frames.empty() ? 1 : int(frames.size()); }
    // The number of a frame, from 1, by its name or by its number; 0 where there is none.
    int frameNamed(std::string_view name) const;
    // One frame, counted from 1, in the palette's colours.
    Pixels pixels(int frame, const Palette& palette) const;

    std::string source;
    // The size of one frame.
    int width = 0, height = 0;
    // How many logical pixels an art pixel takes.
    int scale = 2;
    std::optional<Picture::Slice> slice;
    // The anchor point, from the upper left corner.
    Point pivot;
    // Named points relative to the pivot, where other things start or stand.
    std::vector<Point> at;
    // The bounds of a creature at rest, relative to the pivot.
    std::optional<Rectangle> box;
    // How far a lamp lights the ground around it; 0 for all else.
    int light = 0;
    // The parts of a puppet that take this piece, and those that it hides.
    std::vector<std::string> parts, hides;
    // Names of the frames; a single one may have none.
    std::vector<std::string> frames;
    // All animations in their order: one run of steps, and the labels on it.
    std::vector<Step> steps;
    std::vector<Label> labels;
    // The rows of all frames.
    std::vector<std::string> rows;
};
