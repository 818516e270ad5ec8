// What display objects draw with. It keeps the place, colour and opacity of whoever is being drawn, composed down the
// tree, and batches quads for the graphics card.
#pragma once

#include <functional>
#include <optional>
#include <span>

#include "runtime/display/Color.h"
#include "runtime/display/Geometry.h"
#include "runtime/display/Picture.h"

class DisplayObject;
class GlyphPages;

class Painter {
public:
    // Draws an object at its place, with its filter, colour and opacity on top of the present ones. Skips the
    // invisible.
    virtual void drawObject(const DisplayObject& object) = 0;

    // Limits what follows to a rectangle of present coordinates, until the call returns.
    virtual void withMask(const Rectangle& mask, const std::function<void()>& draw) = 0;

    virtual const Matrix& matrix() const = 0;
    // A part of a picture (in its pixels) over a rectangle of present coordinates. Parts that touch join
    // without a seam.
    virtual void drawPicture(const Picture& picture, const Rectangle& source, const Rectangle& target) = 0;
    // A picture repeated over a rectangle: its first pixel at `origin`, each `scale` units wide.
    virtual void tilePicture(const Picture& picture, const Rectangle& target, Point origin, double scale) = 0;
    // The corners go round a convex polygon.
    virtual void fillPolygon(std::span<const Point> corners, Color color, double alpha) = 0;
    // Texts are drawn at the resolution of the device. The pages belong to the renderer, as their textures do. A part
    // of one is drawn over a rectangle of present coordinates, in one colour; whoever calls has fitted the rectangle to
    // the pixels of the device, which matrix() leads to.
    virtual GlyphPages& glyphPages() = 0;
    virtual void drawGlyph(const Picture& page, const Rectangle& source, const Rectangle& target, Color color) = 0;

protected:
    ~Painter() = default;
};
