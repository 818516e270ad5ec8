// White text on black, for developers.
#pragma once

#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

class DebugText : public Sprite {
public:
    explicit DebugText(double size);

    // Wraps at the edge of the screen.
    void setText(const std::string& text, bool html = false);

private:
    const Ref<Shape> _background = make<Shape>();
    const Ref<TextField> _textField = make<TextField>();
};
