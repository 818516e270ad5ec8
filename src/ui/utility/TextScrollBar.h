// The scroll bar of a long text, which it moves line by line.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/utility/ScrollBar.h"

class TextScrollBar : public ScrollBar {
public:
    // Takes the place that a layout keeps for it.
    TextScrollBar(TextField& text, DisplayObject& place);

    // After every change of the text.
    void update();

private:
    void created() override;
    void onScroll();

    // Kept, for the bar may still move when its window has gone.
    const Ref<TextField> _text;
    DisplayObject& _place;
};
