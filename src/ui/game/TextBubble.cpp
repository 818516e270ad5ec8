#include "ui/game/TextBubble.h"

#include "ui/display/Screen.h"

namespace {

// By the position of the arrow: its part, and where it points.
struct Side {
    const char* arrow;
    Point direction;
};
constexpr Side SIDES[] = {
    {nullptr, {}}, {"arrowLeft", {-1, 0}}, {"arrowRight", {1, 0}}, {"arrowTop", {0, -1}}, {"arrowBottom", {0, 1}}};

// Between the text and the outside of the frame, the frame and the arrow's origin, that and the target, and the bubble
// and the edge of the screen.
constexpr double PADDING = 15, ARROW_DISTANCE = 3, TARGET_DISTANCE = 10, SCREEN_DISTANCE = 5;
// How near to a corner of the frame an arrow may come.
constexpr double CORNER = 18;

}  // namespace

TextBubble::TextBubble(const std::string& text, ArrowPosition arrowPosition, const Target& target, double offset,
                       double width, const std::string& layout)
    : GameSprite(layout),
      _arrowPosition(arrowPosition),
      _target(target),
      _offset(offset) {
    displayTxt.setWidth(width);
    displayTxt.setHtmlText(text);
    setMouseEnabled(false);
    addEventListener(Event::ADDED_TO_STAGE, this, &TextBubble::place);
}

DisplayObject* TextBubble::arrow() const {
    const char* name = SIDES[_arrowPosition].arrow;
    return name ? &part<DisplayObject>(name) : nullptr;
}

Point TextBubble::direction() const {
    return SIDES[_arrowPosition].direction;
}

void TextBubble::place() {
    removeEventListener(Event::ADDED_TO_STAGE, this, &TextBubble::place);
    const Point half = fitFrame(), way = direction();
    for (const Side& side : SIDES)
        if (side.arrow)
            part<DisplayObject>(side.arrow).setVisible(&side == &SIDES[_arrowPosition]);
    Point position = anchor();
    if (DisplayObject* pointing = arrow()) {
        pointing->setPosition(way.x == 0 ? _offset : way.x * (half.x + ARROW_DISTANCE),
                              way.y == 0 ? _offset : way.y * (half.y + ARROW_DISTANCE));
        position = {position.x - pointing->x(), position.y - pointing->y()};
    }
    setPosition(position.x, position.y);
    roundPosition();
    keepOnScreen();
}

Point TextBubble::fitFrame() {
    // No wider than before, so that the lines stay as they are.
    displayTxt.setWidth(std::min(displayTxt.width(), displayTxt.textWidth() + 2 * TextField::MARGIN));
    displayTxt.setHeight(displayTxt.textHeight());
    displayTxt.setPosition(-displayTxt.width() / 2, -displayTxt.height() / 2);
    const Point half{std::floor(displayTxt.textWidth()) / 2 + PADDING,
                     std::floor(displayTxt.textHeight()) / 2 + PADDING};
    border.setPosition(-half.x, -half.y);
    border.setWidth(2 * half.x);
    border.setHeight(2 * half.y);
    return half;
}

// What the arrow touches: a point a little before the near edge of the target.
Point TextBubble::anchor() const {
    const DisplayObject* object = _target.object.get();
    if (!object)
        return _target.point;
    const Rectangle bounds = object->boundsIn(*parent());
    const Point way = direction();
    return {bounds.x + bounds.width / 2 - way.x * (bounds.width / 2 + TARGET_DISTANCE),
            bounds.y + bounds.height / 2 - way.y * (bounds.height / 2 + TARGET_DISTANCE)};
}

void TextBubble::shift(Point by) {
    setPosition(x() + by.x, y() + by.y);
    DisplayObject* pointing = arrow();
    if (!pointing)
        return;
    const auto slid = [](double place, double side) {
        const double end = std::max(0.0, side / 2 - CORNER);
        return std::clamp(place, -end, end);
    };
    if (direction().x == 0)
        pointing->setX(slid(pointing->x() - by.x, border.width()));
    else
        pointing->setY(slid(pointing->y() - by.y, border.height()));
}

void TextBubble::keepOnScreen() {
    const auto inside = [](double from, double to, double room) {
        return from < SCREEN_DISTANCE ? SCREEN_DISTANCE - from : std::min(0.0, room - SCREEN_DISTANCE - to);
    };
    const Rectangle drawn = globalMatrix() * bounds(), room = Screen::BOUNDS();
    const double scale = Screen::STAGE_SCALE();
    shift({roundHalfUp(inside(drawn.x / scale, drawn.right() / scale, room.width)),
           roundHalfUp(inside(drawn.y / scale, drawn.bottom() / scale, room.height))});
}
