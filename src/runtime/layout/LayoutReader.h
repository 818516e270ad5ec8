// Turns a layout into a timeline. Layout.h says what a layout may hold, LayoutParts.h what its elements become.
#pragma once

#include <memory>
#include <string_view>

class Styles;
struct Timeline;

// Throws a std::runtime_error that names the line and the fault.
std::shared_ptr<Timeline> readLayout(std::string_view xml, const Styles& styles);
