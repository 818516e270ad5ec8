/*
 * Ties the bar to a text field: its line counts set the bar's sizes, and the bar's movement sets
 * its first visible line.
 */
#include "ui/utility/TextScrollBar.h"

#include "model/platform/AppInfo.h"
#include "ui/display/DisplayPlace.h"

TextScrollBar::TextScrollBar(TextField& text, DisplayObject& place) : _text(&text), _place(place) {}

void TextScrollBar::created() {
    ScrollBar::created();
    setHeight(_place.height());
    Util::usePlaceHolder(_place, *this, false);
    listenForWheel(_text.get());
    if (AppInfo::isMobile())
        listenForSwipe(_text.get());
    addEventListener(Event::CHANGE, this, &TextScrollBar::onScroll);
    update();
}

void TextScrollBar::update() {
    setThumbSize(_text->visibleLines());
    setTrackSize(_text->lineCount());
}

void TextScrollBar::onScroll() {
    _text->setFirstVisibleLine(int(roundHalfUp(scrollPosition())) + 1);
}
