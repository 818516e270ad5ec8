/*
 * Adapts the text bubble to a tutorial step: place() lays it out, adds the optional button,
 * applies the shift, makes the control glow and zooms the bubble in, with the ripple following
 * from the zoom's callback. remove() also takes the glow off the control.
 */
#include "ui/tutorial/TutorialPopup.h"

#include "ui/display/DisplayEffects.h"
#include "ui/utility/ClickIndicator.h"

namespace {

constexpr double GLOW = 0.3, INDICATOR_DISTANCE = 40, BUTTON_OVERLAP = 6;

// A point wins over the object. With neither, the target is the zero point, the middle of the
// screen.
TextBubble::Target targetOf(const TutorialOptions& options) {
    if (options.object && !options.point)
        return options.object;
    return options.point.value_or(Point{});
}

}  // namespace

TutorialPopup::TutorialPopup(const std::string& text, const TutorialOptions& options)
    : TextBubble(text, options.arrow, targetOf(options), options.offset, options.width, "tutorial/TutorialPopup"),
      _side(options.arrow),
      _position(options.position),
      _indicator(options.indicator),
      _button(options.button),
      _glowing(options.glow && !options.point ? options.object : nullptr) {
    // A press on the bubble counts as one on the lifted control, also where there is no backdrop.
    setMouseEnabled(true);
    // Hidden until placeButton() shows it, which happens only if the options ask for a button.
    closeBtn.setVisible(false);
    // The button only sounds: the press itself ends the spotlight.
    onPress(closeBtn, [] {});
}

void TutorialPopup::place() {
    TextBubble::place();
    if (_button)
        placeButton();
    // Applied after placeButton(), whose keepOnScreen() could otherwise move the shifted bubble
    // back.
    shift(_position);
    if (_glowing)
        Util::glow(_glowing.get(), GLOW);
    Util::zoomIn(this, 1.5, false, this, [this] { showIndicator(); });
}

void TutorialPopup::placeButton() {
    // The button overlaps the border by 6, on the side away from a DOWN arrow. With a border 100
    // high, edge is 44: a button 20 high goes to y -64 for DOWN, otherwise to 44.
    const double edge = part<DisplayObject>("border").height() / 2 - BUTTON_OVERLAP;
    closeBtn.setY(roundHalfUp(_side == ARROW_POSITION_DOWN ? -edge - closeBtn.height() : edge));
    closeBtn.setVisible(true);
    keepOnScreen();
}

void TutorialPopup::showIndicator() {
    // The bubble may have left the stage before the zoom's callback runs, and one without an arrow
    // has no tip to mark.
    if (!_indicator || !arrow() || !stage())
        return;
    const Point way = direction();
    const Point at{arrow()->x() + way.x * INDICATOR_DISTANCE, arrow()->y() + way.y * INDICATOR_DISTANCE};
    const Ref<ClickIndicator> indicator = make<ClickIndicator>(at, true, false);
    indicator->setMouseEnabled(false);
    indicator->setMouseChildren(false);
    // Lowest in depth, so the ripple lies behind the bubble's other parts. With its mouse input
    // off, it does not catch presses meant for the control.
    addChildAt(indicator.get(), 0);
}

void TutorialPopup::remove() {
    TextBubble::remove();
    // The glow sits on the control, which goes back to its screen and would keep it.
    if (_glowing)
        Util::disableGlow(_glowing.get());
}
