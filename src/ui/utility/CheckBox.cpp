/*
 * A press on a changeable box flips it through setChecked, which updates the tick and the label's
 * opacity and, if asked, tells the listeners. The state is stored nowhere but in the visibility of
 * `check`, so hiding or showing that part by other means changes the value.
 */
#include "ui/utility/CheckBox.h"

#include "ui/display/TextFields.h"

namespace {

// Unticked and disabled boxes are drawn fainter.
constexpr double UNCHECKED_ALPHA = 0.7, DISABLED_ALPHA = 0.5;

}  // namespace

CheckBox::CheckBox(const std::string& text, bool checked, bool changeable)
    : ClickTile("utility/CheckBox"),
      _changeable(changeable) {
    addEventListener(MouseEvent::CLICK, this, &CheckBox::onPress);
    setText(text);
    // Nobody can be listening yet, so no Event::CHANGE is sent.
    setChecked(checked, false);
}

void CheckBox::setChecked(bool checked, bool dispatch) {
    check.setVisible(checked);
    textField.setAlpha(checked ? 1 : UNCHECKED_ALPHA);
    if (dispatch)
        dispatchEvent(Event::CHANGE);
}

void CheckBox::setText(const std::string& text) {
    textField.setHtmlText(text);
    Util::resizeText(textField);
}

void CheckBox::setWidth(double width) {
    area.setWidth(width);
    // The label gets what is left to the right of its own start: a width of 200 with the label at
    // 30 leaves 170.
    textField.setWidth(width - textField.x());
    Util::resizeText(textField);
}

void CheckBox::onPress() {
    if (_changeable)
        setChecked(!checked());
}

void CheckBox::disable(bool) {
    setMouseEnabled(false);
    setAlpha(DISABLED_ALPHA);
}

void CheckBox::enable(bool) {
    setMouseEnabled(true);
    setAlpha(1);
}
