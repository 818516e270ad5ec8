// Apart from the rest of Sprite, so that a program without layouts does not carry their reader.
#include "runtime/display/Sprite.h"
#include "runtime/layout/Layout.h"

Sprite::Sprite(const std::string& layout) : _layout(layout) {
    Layout::fill(*this, Layout::load(layout));
}
