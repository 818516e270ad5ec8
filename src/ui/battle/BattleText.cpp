#include "ui/battle/BattleText.h"

#include "model/utility/DelayFunction.h"
#include "model/utility/SaveState.h"
#include "runtime/text/TextField.h"
#include "runtime/time/PropertyTween.h"
#include "ui/display/DisplayEffects.h"
#include "ui/display/DisplayPlace.h"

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
    if (_options.delay > 0)
        DelayFunction::delay(_options.delay, this, [this] { display(); });
    else
        display();
}

void BattleText::display() {
    // Any larger, and a number would hide the blow and its neighbours.
    constexpr double POP = 1.8, SHRINK_SECONDS = 0.5;
    if (visible())
        return;
    const Point start = Util::spreadPoint(_options.at, _options.spread, _options.spread);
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

void BattleText::makeWay(double height) {
    constexpr double SECONDS = 0.4;
    display();
    _restY -= height;
    PropertyTween::to(this, SECONDS, {.y = _restY, .scaleX = 1, .scaleY = 1});
    if (!std::exchange(_leaving, true))
        PropertyTween::to(this, SECONDS, {.alpha = 0},
                          {.ease = ease::linear, .delay = SECONDS, .complete = [this] { remove(); }});
}
