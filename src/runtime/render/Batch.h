// Collects quads and hands them to the graphics card, as many as possible at once.
#pragma once

#include <GLES2/gl2.h>

#include <array>
#include <cstdint>
#include <optional>
#include <vector>

#include "runtime/display/Color.h"
#include "runtime/display/Geometry.h"
#include "runtime/render/Textures.h"

class Batch {
public:
    // The fixed-point value of 1 in vertex colours.
    static constexpr int UNIT = 4096;

    struct Corner {
        float x, y;  // in pixels of the target
        float u, v;  // in pixels of the texture
        // The fields below are the same for all four corners. The multipliers of red, green and blue, and the opacity:
        std::array<std::int16_t, 4> weights;
        // What is added to red, green and blue:
        std::array<std::int16_t, 4> offsets;
        // How many pixels of the target one of the texture takes, across and down, in 256ths.
        std::array<std::int16_t, 2> sharpness;
    };
    using Quad = std::array<Corner, 4>;

    // The shader features that a quad needs. A batch enables a feature for all its quads if one needs it.
    enum Need {
        // Its pixels do not fall on whole pixels of the target.
        SMOOTHING = 1,
        // It changes colours otherwise than by making them darker.
        LIMITS = 2,
        MIXTURE = 4
    };

    // The state that MIXTURE needs; a change of it ends the batch.
    struct Special {
        // How red, green and blue are mixed before all else: what red gives to the three, then green, then blue.
        std::array<float, 9> mixture{1, 0, 0, 0, 1, 0, 0, 0, 1};
        // Part of the texture that is repeated without end: left, top, width, height.
        std::array<float, 4> repeated{};
        bool operator==(const Special&) const = default;
    };

    struct Target {
        GLuint framebuffer = 0;
        int width = 0, height = 0;
        // Textures are stored from the top, the screen from the bottom.
        bool screen = true;
    };

    Batch();
    ~Batch();

    const Target& target() const { return _target; }
    void setTarget(const Target& target);
    // Clears the whole target to transparent or to an opaque colour.
    void clear(std::optional<Color> color);
    // In whole pixels of the target.
    void setClip(const Rectangle& clip);

    // The texture of the last quads, for drawings that take any.
    Texture* texture() const { return _texture; }
    // Returns a new quad for the caller to fill.
    Quad& add(Texture& texture, int needs, const std::optional<Special>& special = {});
    void flush();

    struct Counts {
        int draws = 0, quads = 0;
    };
    Counts counts;
    // Call after the GL context has been replaced.
    void renew();

private:
    struct Program {
        GLuint id = 0;
        GLint screen, page, mixture, repeated;
    };
    static Program compile(int needs);

    void apply();

    Target _target;
    Rectangle _clip;
    Texture* _texture = nullptr;
    int _needs = 0;
    std::optional<Special> _special;
    std::vector<Quad> _quads;
    // Indexed by their Need flags; compiled on first use.
    std::array<Program, 8> _programs;
    GLuint _corners = 0, _indices = 0;
};
