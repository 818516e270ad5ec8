// The text that explains a control. There is one at a time.
#pragma once

#include "ui/game/TextBubble.h"

class TextTooltip : public TextBubble {
public:
    using TextBubble::TextBubble;

    // Takes the place of the last one, and gives itself; nothing for an empty text. On phones the next press anywhere
    // takes it away.
    static TextTooltip* show(const std::string& text, ArrowPosition arrowPosition, const Target& target,
                             double offset = 0, double width = 200);
    static void hide();
};
