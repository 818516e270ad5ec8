#include "ui/grid/DirectionKeys.h"

#include "model/platform/AppInfo.h"
#include "runtime/display/Stage.h"
#include "runtime/input/KeyboardEvent.h"
#include "ui/display/Screen.h"
#include "ui/display/TextFields.h"
#include "ui/grid/Grid.h"

namespace {

struct DirectionKey {
    int code, across, down;
};
constexpr DirectionKey DIRECTION_KEYS[] = {
    {'W', 0, -1}, {KeyboardEvent::UP, 0, -1},   {'S', 0, 1}, {KeyboardEvent::DOWN, 0, 1},
    {'A', -1, 0}, {KeyboardEvent::LEFT, -1, 0}, {'D', 1, 0}, {KeyboardEvent::RIGHT, 1, 0},
};

const DirectionKey* directionOf(int code) {
    const auto found = std::ranges::find(DIRECTION_KEYS, code, &DirectionKey::code);
    return found == std::end(DIRECTION_KEYS) ? nullptr : found;
}

}  // namespace

void DirectionKeys::start() {
    if (!AppInfo::allowKeycodes())
        return;
    Screen::STAGE().addEventListener(KeyboardEvent::KEY_DOWN, this, &DirectionKeys::onKeyDown);
    Screen::STAGE().addEventListener(KeyboardEvent::KEY_UP, this, &DirectionKeys::onKeyUp);
}

void DirectionKeys::onKeyDown(const KeyboardEvent& event) {
    const DirectionKey* key = directionOf(event.keyCode);
    if (!key || !_grid.stage() || Util::objectIsTyping(dynamic_cast<DisplayObject*>(event.target())))
        return;
    const int way = key->across + key->down;
    if (std::exchange(key->across ? _across : _down, way) != way)
        dispatchEvent(Event::CHANGE);
}

void DirectionKeys::onKeyUp(const KeyboardEvent& event) {
    const DirectionKey* key = directionOf(event.keyCode);
    if (!key)
        return;
    int& axis = key->across ? _across : _down;
    if (axis != key->across + key->down)
        return;
    axis = 0;
    _steppingTo = nullptr;
}

GridTile* DirectionKeys::nextTile(Point from) const {
    const GridTile* here = _across != 0 || _down != 0 ? _grid.getTileFromPoint(from) : nullptr;
    GridTile* next = here ? _grid.getTileByPosition(here->xPos + _across, here->yPos + _down) : nullptr;
    return next == _steppingTo ? nullptr : next;
}
