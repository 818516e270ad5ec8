// How texts and buttons look, by the names that layouts use: assets/layout/styles.xml.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "runtime/text/TextField.h"

class LayoutElement;

struct FieldStyle {
    TextFormat format;
    bool outlined = true;

    // Returns a copy with the element's size, color, align and outlined applied.
    FieldStyle changed(const LayoutElement& element) const;
};

struct ButtonStyle {
    std::string art;
    // The picture frames of its three states.
    std::vector<std::string> frames;
    // The text style of its caption; empty for a button without one.
    std::string text;
    // The caption's colours in the three states, where the style's does not serve them all.
    std::vector<Color> colors;
    // The free margin below the face, how far the face sinks when pressed, and the caption's inset.
    double lip = 0, sink = 0, inset = 0;
};

class Styles {
public:
    // Throws a std::runtime_error that names the line and the fault.
    static Styles parse(std::string_view xml, bool phone = false);

    // Null for an unknown name.
    const FieldStyle* text(const std::string& name) const;
    const ButtonStyle* button(const std::string& name) const;

private:
    std::map<std::string, FieldStyle> _texts;
    std::map<std::string, ButtonStyle> _buttons;
};
