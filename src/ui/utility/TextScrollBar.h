// The scroll bar of a long text, which it moves line by line.
#pragma once

#include "runtime/text/TextField.h"
#include "ui/utility/ScrollBar.h"

class TextScrollBar : public ScrollBar {
public:
    // Replaces the layout's placeholder `place`.
    TextScrollBar(TextField& text, DisplayObject& place);

    // Call after the text has changed.
    void update();

private:
    void created() override;
    void onScroll();

    // Owned, because the bar may still be moving after its window has gone.
    const Ref<TextField> _text;
    DisplayObject& _place;
};
