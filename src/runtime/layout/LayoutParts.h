// Builds the display objects for the elements of a layout.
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
    // Set if frames may resize the part.
    std::optional<Point> size{};
    // Set if frames may change its picture.
    Ref<Picture> picture{};
};

// Throws a Fault for any attribute that is neither listed nor common to all elements.
void expectAttributes(const LayoutElement& element, std::vector<std::string_view> attributes);

// Reads any element except a container.
LayoutPart readPart(const LayoutElement& element, const Styles& styles);
