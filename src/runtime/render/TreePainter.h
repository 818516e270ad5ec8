// Draws display objects: composes their places and colours down the tree and turns what they draw into quads.
#pragma once

#include "runtime/render/Batch.h"
#include "runtime/render/Painter.h"

class TreePainter final : public Painter {
public:
    // Unsmoothed, a pixel of the target takes the colour of the one pixel in which its middle lies.
    TreePainter(Batch& batch, Textures& textures, GlyphPages& glyphPages, const Matrix& matrix,
                const ColorMatrix& color = {}, bool smooth = true);

    void drawObject(const DisplayObject& object) override;
    void withMask(const Rectangle& mask, const std::function<void()>& draw) override;
    const Matrix& matrix() const override { return _look.matrix; }
    void drawPicture(const Picture& picture, const Rectangle& source, const Rectangle& target) override;
    void tilePicture(const Picture& picture, const Rectangle& target, Point origin, double scale) override;
    void fillPolygon(std::span<const Point> corners, Color color, double alpha) override;
    GlyphPages& glyphPages() override { return _glyphPages; }
    void drawGlyph(const Picture& page, const Rectangle& source, const Rectangle& target, Color color) override;

private:
    struct Look {
        Matrix matrix;
        ColorMatrix color;
        double alpha = 1;
    };
    // A rectangle in pixels of the target: its first corner and the ways to the next ones.
    struct Footprint {
        Point corner, across, down;
    };
    // A part of a texture, and where it is drawn.
    struct Piece {
        Footprint place;
        Rectangle source;
        // How many pixels of the target one of the texture takes.
        Point sharpness;
        bool exact = false;
    };
    struct Tint {
        std::array<std::int16_t, 4> weights, offsets{};
        int needs = 0;
    };

    static void crop(Piece& piece, const Rectangle& ink);
    Footprint footprint(const Rectangle& rectangle) const;
    bool visible(const Footprint& place) const;
    Piece fit(const Rectangle& source, const Footprint& place, bool whole) const;
    void add(const TextureArea& area, const Piece& piece, const Tint& tint,
             const std::optional<Batch::Special>& special = {});
    Tint pictureTint() const;
    Tint tintOf(Color color, double alpha) const;
    std::optional<Batch::Special> mixture(const Texture& texture) const;

    Batch& _batch;
    Textures& _textures;
    GlyphPages& _glyphPages;
    Look _look;
    Rectangle _clip;
    bool _smooth;
};
