#include "ui/game/GameText.h"

#include "model/date/ServerClock.h"
#include "model/game/GameTextRef.h"
#include "model/language/Language.h"
#include "model/utility/Markup.h"
#include "model/utility/Times.h"

namespace {

TextFormat::Align alignOf(const std::string& word) {
    return word == "left" ? TextFormat::LEFT : word == "right" ? TextFormat::RIGHT : TextFormat::CENTER;
}

// The word names the edge that stays.
TextField::AutoSize autoSizeOf(const std::string& word) {
    return word == "left"     ? TextField::GROW_RIGHT
           : word == "center" ? TextField::GROW_BOTH
           : word == "right"  ? TextField::GROW_LEFT
                              : TextField::NONE;
}

}  // namespace

GameText::GameText(const GameTextRef& ref)
    : GameSprite("game/GameText"),
      _content(Language::getString(ref.content)),
      _date(ref.date) {
    contentTxt.setFormat({double(ref.size), Util::colorUint(ref.color), alignOf(ref.align)});
    contentTxt.setWidth(ref.width);
    contentTxt.setMultiline(ref.multiline);
    contentTxt.setAutoSize(autoSizeOf(ref.autoSize));
    if (_date) {
        _timer = make<Timer>(1000);
        _timer->addEventListener(Timer::TIMER, this, &GameText::showText);
        _timer->start();
    }
    showText();
    setRotation(ref.rotation);
    setPosition(ref.position.x, ref.position.y);
    if (ref.center) {
        const Rectangle drawn = matrix() * bounds();
        setPosition(x() - drawn.width / 2, y() - drawn.height / 2);
    }
}

std::int64_t GameText::getMilliseconds() const {
    return _date ? std::max<std::int64_t>(0, *_date - ServerClock::getDate()) : 0;
}

void GameText::showText() {
    contentTxt.setHtmlText(Util::parseString(_content + Util::timeFormatClean(double(getMilliseconds()) / 1000)));
    contentTxt.setHeight(contentTxt.textHeight());
}
