// A still picture, sharp at any scale. All of its rectangle takes the pointer.
#pragma once

#include "model/assets/Asset.h"
#include "runtime/display/Picture.h"

class ImageAsset : public Asset {
public:
    explicit ImageAsset(bool center = false, double scale = 1);

    // Shows another picture, or none.
    void createShape(const Ref<Picture>& picture);
    const Ref<Picture>& picture() const { return _picture; }

protected:
    void fill(const AssetFile& file) override;

private:
    const bool _center;
    const double _scale;
    Ref<Picture> _picture;
};
