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
    // That of the box. It stands and grows as its words say: "left", "center" or "right", and "none".
    int width;
    std::string align, autoSize;
    bool multiline;
    // Whether the position is the middle of the text and not its upper left corner.
    bool center;
    Point position;
    double rotation;
    // What the time behind the text runs down to, in milliseconds since 1970.
    std::optional<std::int64_t> date;
};
