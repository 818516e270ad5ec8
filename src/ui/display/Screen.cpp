/*
 * Keeps the one current screen and fits the logical 800 by 480 area to the stage. fitStage()
 * derives scale and bounds, scales the container and then announces the change, so that listeners
 * already read the new values.
 */
#include "ui/display/Screen.h"

#include <algorithm>

#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "ui/display/GameDispatcher.h"
#include "ui/game/GameContainer.h"

Screen* Screen::_current = nullptr;

Screen::Screen(Stage* stage)
    : _stage(stage), _dispatcher(make<GameDispatcher>(stage)), _container(make<GameContainer>()) {
    _current = this;
    addChild(_container);
}

Screen::~Screen() {
    // A newer screen may have taken over, and its pointer must stay.
    if (_current == this)
        _current = nullptr;
}

double Screen::BORDER_SCALE() {
    return std::min(BOUNDS().width / DEFAULT_BOUNDS.width, BOUNDS().height / DEFAULT_BOUNDS.height);
}

void Screen::fitStage() {
    double width = _stage->stageWidth(), height = _stage->stageHeight();
    // A phone held upright is read as if it were turned.
    if (AppInfo::isMobile() && width < height)
        std::swap(width, height);
    const double across = width / DEFAULT_BOUNDS.width, down = height / DEFAULT_BOUNDS.height;
    // The smaller ratio fits both sides. A stage of 1920 by 1080 has ratios 2.4 and 2.25, so the
    // scale is 2.25 and the bounds become about 853 by 480.
    _stageScale = std::min(across, down);
    _screenScale = std::max(across, down) / _stageScale;
    _bounds = {0, 0, DEFAULT_BOUNDS.width * across / _stageScale, DEFAULT_BOUNDS.height * down / _stageScale};
    _container->setScale(_stageScale);
    _dispatcher->dispatchEvent(GameEvent(GameEvent::SCREEN_UPDATE));
}
