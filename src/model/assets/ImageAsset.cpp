/*
 * Shows a picture as a scaled shape in place of any earlier one; without a picture the asset stays
 * empty.
 */
#include "model/assets/ImageAsset.h"

#include "model/assets/AssetFile.h"
#include "runtime/display/Shape.h"

ImageAsset::ImageAsset(bool center, double scale) : _center(center), _scale(scale) {}

void ImageAsset::createShape(const Ref<Picture>& picture) {
    removeAllChildren();
    setObject(nullptr);
    _picture = picture;
    if (!picture)
        return;
    const Ref<Shape> shape = make<Shape>();
    shape->fillPicture(picture, {});
    shape->setScale(_scale);
    // A picture of 100 by 60 at scale 0.5 goes to (-25, -15).
    if (_center)
        shape->setPosition(-_scale * picture->width() / 2, -_scale * picture->height() / 2);
    setObject(shape.get());
}

void ImageAsset::fill(const AssetFile& file) {
    createShape(file.picture());
}
