#include "ui/game/GameTextSprite.h"

#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "runtime/input/MouseEvent.h"
#include "ui/display/Screen.h"

namespace {

// In milliseconds.
constexpr double WEB_DELAY = 100, MOBILE_DELAY = 500;

}  // namespace

GameTextSprite::GameTextSprite(const std::string& layout, const TextTooltipOptions& tooltip)
    : GameSprite(layout),
      _tooltip(tooltip),
      _timer(make<Timer>(AppInfo::isMobile() ? MOBILE_DELAY : WEB_DELAY, 1)) {
    if (!_tooltip.target)
        _tooltip.target = this;
    _timer->addEventListener(Timer::TIMER_COMPLETE, this, &GameTextSprite::show);
    if (!AppInfo::isMobile()) {
        addEventListener(MouseEvent::OVER, this, &GameTextSprite::wait);
        addEventListener(MouseEvent::OUT, this, &GameTextSprite::hideTooltip);
    } else if (tooltip.click) {
        addEventListener(MouseEvent::CLICK, this, &GameTextSprite::show);
    } else {
        addEventListener(MouseEvent::DOWN, this, &GameTextSprite::wait);
        addEventListener(MouseEvent::OUT, this, &GameTextSprite::stopWaiting);
    }
}

void GameTextSprite::wait() {
    if (_tooltip.text.empty())
        return;
    _timer->reset();
    _timer->start();
    if (AppInfo::isMobile())
        Screen::STAGE().addEventListener(MouseEvent::UP, this, &GameTextSprite::stopWaiting);
}

void GameTextSprite::stopWaiting() {
    _timer->stop();
    Screen::STAGE().removeEventListener(MouseEvent::UP, this, &GameTextSprite::stopWaiting);
}

void GameTextSprite::show() {
    stopWaiting();
    TextTooltip* shown = TextTooltip::show(_tooltip.text, _tooltip.arrowPosition, _tooltip.target.get(),
                                           _tooltip.offset, _tooltip.width);
    if (!shown)
        return;
    shown->addEventListener(Event::REMOVED_FROM_STAGE, this, &GameTextSprite::onHidden);
    _active = true;
    dispatchEvent(Event::CHANGE);
}

void GameTextSprite::hideTooltip() {
    stopWaiting();
    if (_active)
        TextTooltip::hide();
}

void GameTextSprite::onHidden() {
    _active = false;
    dispatchEvent(Event::CHANGE);
}
