// A vector drawing, hit by its geometry whatever its opacity: a rectangle of alpha 0 still takes the pointer.
#pragma once

#include <vector>

#include "runtime/display/DisplayObject.h"
#include "runtime/display/Picture.h"

class Shape : public DisplayObject {
public:
    void clear();
    void fillRectangle(const Rectangle& rectangle, Color color, double alpha = 1);
    void fillPolygon(std::vector<Point> corners, Color color, double alpha = 1);
    void strokeRectangle(const Rectangle& rectangle, double thickness, Color color, double alpha = 1);
    // Draws a picture from its corner on, each of its pixels `scale` units wide.
    void fillPicture(const Ref<Picture>& picture, Point corner, double scale = 1);
    // Repeats a picture over the rectangle. One of the copies has its corner at `origin`.
    void tilePicture(const Ref<Picture>& picture, const Rectangle& rectangle, Point origin = {}, double scale = 1);

    Rectangle bounds() const override { return _bounds; }
    bool hits(Point point) const override;
    bool interactive() const override { return hasPointerListener(); }
    void draw(Painter& painter) const override;

private:
    struct Piece {
        std::vector<Point> corners;  // convex; a rectangle for a picture
        Color color = 0;
        double alpha = 1;
        Ref<Picture> picture = {};
        Point origin = {};
        double scale = 1;
        bool repeat = false;
    };
    void add(Piece piece);

    std::vector<Piece> _pieces;
    Rectangle _bounds;
};
