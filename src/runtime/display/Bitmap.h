// Shows one picture, its pivot on the object's origin, each pixel as wide as the picture's scale says. Art with
// stretching margins takes its size by box and repeats its middle, other art by scale.
#pragma once

#include "runtime/display/DisplayObject.h"
#include "runtime/display/Picture.h"

class Bitmap : public DisplayObject {
public:
    explicit Bitmap(const Ref<Picture>& picture = {});

    const Ref<Picture>& picture() const { return _picture; }
    void setPicture(const Ref<Picture>& picture);

    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle bounds() const override;
    // By the opaque pixels.
    bool hits(Point point) const override;
    bool interactive() const override { return hasPointerListener(); }
    void draw(Painter& painter) const override;

private:
    Ref<Picture> _picture;
    std::optional<Point> _size;
};
