// White text on black, for developers.
#pragma once

#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"
#include "runtime/text/TextField.h"

class DebugText : public Sprite {
public:
    // How far the background reaches beyond the text, to the right and below one line or several.
    struct Margins {
        double right, oneLine, severalLines;
    };

    DebugText(double size, const Margins& margins);

    // Wraps at the edge of the screen.
    void setText(const std::string& text, bool html = false);

private:
    const Margins _margins;
    const Ref<Shape> _background = make<Shape>();
    const Ref<TextField> _textField = make<TextField>();
};
