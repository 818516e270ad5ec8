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
    constexpr double POP = 5 / 1.5, SHRINK_SECONDS = 0.5;
    const Point start = Util::spreadPoint(_options.at, _options.spread, _options.spread);
    const double fade = _options.duration / 3;
    setVisible(true);
    setScale(POP);
    setPosition(start.x, start.y);
    roundPosition();
    if (!saveState().reducedEffects())
        Util::flash(this);
    PropertyTween::to(this, fade, {.alpha = 0}, {.ease = ease::backOut, .delay = _options.duration - fade});
    PropertyTween::to(this, SHRINK_SECONDS, {.scaleX = 1, .scaleY = 1}, {.ease = ease::backInOut});
    PropertyTween::to(this, _options.duration, {.y = y() + _options.distance}, {.complete = [this] { remove(); }});
}

void BattleText::makeWay(double height) {
    constexpr double SECONDS = 0.5;
    cancelCallbacks(this);
    setColor({});
    if (!visible())
        return remove();
    PropertyTween::to(this, SECONDS, {.y = y() - height, .scaleX = 1, .scaleY = 1});
    PropertyTween::to(this, SECONDS, {.alpha = 0}, {.ease = ease::linear, .complete = [this] { remove(); }});
}
