#include "Main.h"

#include <algorithm>

#include "model/utility/GameDispatcher.h"
#include "model/utility/SaveState.h"
#include "runtime/display/Stage.h"

Main* Main::_current = nullptr;

Main::Main(Stage* stage) : _stage(stage) {
    _current = this;
    _dispatcher = make<GameDispatcher>(stage);
    stage->addEventListener(Stage::RESIZE, this, &Main::updateBounds);
    updateBounds();
}

Main::~Main() {
    if (_current == this)
        _current = nullptr;
}

Stage& Main::STAGE() {
    return *_current->_stage;
}

GameDispatcher& Main::DISPATCHER() {
    return *_current->_dispatcher;
}

SaveState& Main::SAVE_STATE() {
    static SaveState state;
    return state;
}

const Rectangle& Main::BOUNDS() {
    return _current ? _current->_bounds : DEFAULT_BOUNDS;
}

Point Main::CENTER() {
    return {BOUNDS().width / 2, BOUNDS().height / 2};
}

double Main::STAGE_SCALE() {
    return _current ? _current->_stageScale : 1;
}

double Main::SCREEN_SCALE() {
    return _current ? _current->_screenScale : 1;
}

double Main::BORDER_SCALE() {
    return std::min(BOUNDS().width / DEFAULT_BOUNDS.width, BOUNDS().height / DEFAULT_BOUNDS.height);
}

void Main::updateBounds() {
    // A device held upright is read as if it were turned.
    double across = std::max(_stage->stageWidth(), _stage->stageHeight()) / DEFAULT_BOUNDS.width;
    double down = std::min(_stage->stageWidth(), _stage->stageHeight()) / DEFAULT_BOUNDS.height;
    _stageScale = std::min(across, down);
    _screenScale = std::max(across, down) / _stageScale;
    _bounds = {0, 0, DEFAULT_BOUNDS.width * across / _stageScale, DEFAULT_BOUNDS.height * down / _stageScale};
    _dispatcher->dispatchEvent(GameEvent(GameEvent::SCREEN_UPDATE));
}
