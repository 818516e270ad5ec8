// A picture that many objects can show: packaged art, a decoded download, or a snapshot of a part of the tree.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "runtime/base/Object.h"
#include "runtime/display/Geometry.h"

class DisplayObject;

// Pixels in main memory: rows from the top, 4 bytes each (red, green, blue, alpha), not premultiplied.
struct Pixels {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> bytes;

    // The part that is not transparent; empty when there is none.
    Rectangle ink() const;
};

class Picture : public Object {
public:
    // No picture is larger, in either direction.
    static constexpr int MAX_SIZE = 4094;

    // The left, top, right and bottom margins that keep their size when the picture is stretched.
    struct Slice {
        int left = 0, top = 0, right = 0, bottom = 0;
    };

    // One frame of a packaged picture, by its path below the art folder and the number of the frame, from 1.
    // A missing one is an empty picture and a line in the log.
    static Ref<Picture> packaged(const std::string& path, int frame = 1);
    // Makes a picture from pixels, with the scale and pivot at which it is to be shown.
    static Ref<Picture> fromPixels(Pixels pixels, double scale = 1, Point pivot = {}, std::optional<Slice> slice = {});
    // Decodes PNG or JPEG. On failure returns null and logs the source and the fault.
    static Ref<Picture> decode(std::span<const std::uint8_t> file, const std::string& source);
    // Draws an object, shown or not, once into a picture: one texel for each unit, with its own filter but without its
    // place, scale and colour. The area is in the object's own coordinates and defaults to its bounds, rounded outward.
    static Ref<Picture> snapshot(const DisplayObject& object, std::optional<Rectangle> area = {});

    // A page that many glyphs share: opacity alone, one byte a pixel, transparent until written. Only the renderer ever
    // reads it.
    static Ref<Picture> glyphPage(int width, int height);
    void writeGlyph(int x, int y, int width, int height, std::span<const std::uint8_t> opacity);

    ~Picture() override;

    int width() const { return _width; }
    int height() const { return _height; }
    // How many logical pixels a pixel of it takes where it is packaged art; 1 elsewhere.
    double scale() const { return _scale; }
    Point pivot() const { return _pivot; }
    const std::optional<Slice>& slice() const { return _slice; }

    bool opaqueAt(int x, int y) const;
    // Reads the picture back, from the graphics memory where it must.
    Pixels pixels() const;

private:
    friend class Renderer;
    friend class Textures;
    friend Ref<Picture> make<Picture>();
    struct Storage;

    Picture();
    static Ref<Picture> sized(int width, int height);
    const Pixels& readable() const;

    int _width = 0, _height = 0;
    double _scale = 1;
    Point _pivot;
    std::optional<Slice> _slice;
    std::unique_ptr<Storage> _storage;
};
