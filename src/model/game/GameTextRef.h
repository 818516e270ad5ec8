// A text that data rows put over their pictures.
#pragma once

#include <optional>
#include <string>

#include "model/xml/XMLReader.h"

struct GameTextRef {
    explicit GameTextRef(const XMLReader& text);

    // A language key.
    std::string content;
    int size;
    // Six hexadecimal digits.
    std::string color;
    // The width of the box, its alignment ("left", "center", "right") and its automatic sizing (these or "none").
    int width;
    std::string align, autoSize;
    bool multiline;
    // Whether the position is the middle of the text and not its upper left corner.
    bool center;
    Point position;
    double rotation;
    // The date that the countdown after the text runs to, in milliseconds since 1970.
    std::optional<std::int64_t> date;
};
