// What the elements of a layout become.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/display/Picture.h"

class DisplayObject;
class LayoutElement;
class Styles;

struct LayoutPart {
    std::function<Ref<DisplayObject>()> make;
    // Where its frames may give it another size.
    std::optional<Point> size{};
    // Where its frames may show another picture.
    Ref<Picture> picture{};
};

// Faults every attribute that is neither one of these nor common to all elements.
void expectAttributes(const LayoutElement& element, std::vector<std::string_view> attributes);

// Any element but a container of others.
LayoutPart readPart(const LayoutElement& element, const Styles& styles);
