#include "ui/game/GameText.h"

#include "model/date/ServerClock.h"
#include "model/utility/Markup.h"
#include "model/utility/Times.h"

GameText::GameText(const std::string& content, const Style& style, std::optional<std::int64_t> date)
    : GameSprite("game/GameText"),
      _content(content),
      _date(date) {
    contentTxt.setFormat({style.size, style.color, style.align});
    contentTxt.setWidth(style.width);
    contentTxt.setMultiline(style.multiline);
    contentTxt.setAutoSize(style.autoSize);
    if (date) {
        _timer = make<Timer>(1000);
        _timer->addEventListener(Timer::TIMER, this, &GameText::showText);
        _timer->start();
    }
    showText();
}

std::int64_t GameText::getMilliseconds() const {
    return _date ? std::max<std::int64_t>(0, *_date - ServerClock::now()) : 0;
}

void GameText::showText() {
    const std::string left = _date ? Util::timeFormatClean(double(getMilliseconds()) / 1000) : "";
    contentTxt.setHtmlText(Util::parseString(_content + left));
    contentTxt.setHeight(contentTxt.textHeight());
}
