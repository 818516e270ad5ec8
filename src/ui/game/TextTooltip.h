// The text that explains a control. There is one at a time.
#pragma once

#include "ui/game/TextBubble.h"

class TextTooltip : public TextBubble {
public:
    using TextBubble::TextBubble;

    // Replaces the current tooltip and returns the new one; null for an empty text. It leaves with its target, and on
    // phones at the next press anywhere.
    static TextTooltip* show(const std::string& text, ArrowPosition arrowPosition, const Target& target,
                             double offset = 0, double width = 200);
    static void hide();
};
