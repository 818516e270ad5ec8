// How texts and buttons look, by the names that layouts use: assets/layout/styles.xml.
#pragma once

#include <map>
#include <string>
#include <string_view>

#include "runtime/text/TextField.h"

class LayoutElement;

struct FieldStyle {
    TextFormat format;
    bool outlined = true;

    // With what an element says of size, color, align and outlined.
    FieldStyle changed(const LayoutElement& element) const;
};

struct ButtonStyle {
    // A picture with the frames "up", "over" and "down".
    std::string art;
    // The text style of its caption; empty for a button without one.
    std::string text;
};

class Styles {
public:
    // Throws a std::runtime_error that names the line and the fault.
    static Styles parse(std::string_view xml);

    // Nothing for a name that the file does not have.
    const FieldStyle* text(const std::string& name) const;
    const ButtonStyle* button(const std::string& name) const;

private:
    std::map<std::string, FieldStyle> _texts;
    std::map<std::string, ButtonStyle> _buttons;
};
