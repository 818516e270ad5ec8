#include "ui/battle/BattleText.h"

#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "runtime/text/TextField.h"
#include "runtime/time/PropertyTween.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/Screen.h"
#include "ui/game/GameContainer.h"

namespace {

// How much larger it appears. Any larger, and a number would hide the blow and its neighbours.
constexpr double POP = 1.8;

}  // namespace

// The text is laid out at the size at which it settles, so that its glyphs are sharp for most of its life.
BattleText::BattleText(const std::string& text, Color color, const Options& options)
    : GameSprite("battle/BattleText"),
      _options(options) {
    setMouseEnabled(false);
    setMouseChildren(false);
    setVisible(false);
    setPosition(options.at.x, options.at.y);
    displayTxt.setDesignSize(roundHalfUp(displayTxt.designSize() * options.scale));
    displayTxt.setTextColor(color);
    showText(displayTxt, text);
}

void BattleText::created() {
    GameSprite::created();
    addEventListener(Event::ADDED_TO_STAGE, this, &BattleText::start);
}

void BattleText::start() {
    if (_options.delay > 0)
        DelayFunction::delay(_options.delay, this, [this] { display(); });
    else
        display();
}

// The nearest place at which nothing of the text leaves the screen, not even while it pops up.
Point BattleText::onScreen(Point point) const {
    const double halfWidth = POP * displayTxt.textWidth() / 2, halfHeight = POP * displayTxt.textHeight() / 2;
    const Rectangle& screen = Screen::BOUNDS();
    const Point first = Util::localizePoint(*parent(), Screen::CONTAINER(), {0, 0});
    const Point last = Util::localizePoint(*parent(), Screen::CONTAINER(), {screen.width, screen.height});
    return {std::max(first.x + halfWidth, std::min(point.x, last.x - halfWidth)),
            std::max(first.y + halfHeight, std::min(point.y, last.y - halfHeight))};
}

void BattleText::display() {
    constexpr double SHRINK_SECONDS = 0.5;
    if (visible())
        return;
    const Point start = onScreen(Util::spreadPoint(_options.at, _options.spread, _options.spread));
    const double fade = _options.duration / 3;
    setVisible(true);
    setScale(POP);
    setPosition(start.x, start.y);
    roundPosition();
    _restY = y() + _options.distance;
    if (!saveState().reducedEffects())
        Util::flash(this);
    PropertyTween::to(this, fade, {.alpha = 0}, {.ease = ease::backOut, .delay = _options.duration - fade});
    PropertyTween::to(this, SHRINK_SECONDS, {.scaleX = 1, .scaleY = 1}, {.ease = ease::backInOut});
    PropertyTween::to(this, _options.duration, {.y = _restY}, {.complete = [this] { remove(); }});
}

bool BattleText::covers(const BattleText& other, double height) const {
    return std::abs(x() - other.x()) < (displayTxt.textWidth() + other.displayTxt.textWidth()) / 2 &&
           std::abs(y() - other.y() + height) < (displayTxt.textHeight() + other.displayTxt.textHeight()) / 2;
}

void BattleText::makeWay(double height) {
    constexpr double SECONDS = 0.4;
    display();
    _restY -= height;
    PropertyTween::to(this, SECONDS, {.y = _restY, .scaleX = 1, .scaleY = 1});
    if (!std::exchange(_leaving, true))
        PropertyTween::to(this, SECONDS, {.alpha = 0},
                          {.ease = ease::linear, .delay = SECONDS, .complete = [this] { remove(); }});
}
