#include "ui/zone/MapNode.h"

#include <fmt/format.h>

#include "Main.h"
#include "model/assets/Asset.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/platform/AppInfo.h"
#include "model/sound/SoundRef.h"
#include "runtime/display/Shape.h"
#include "runtime/display/Stage.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/Screen.h"

namespace {

constexpr double NODE_HOVER_BRIGHTNESS = 0.2;

constexpr Color SPOT_COLOR = 0x6B4A2E;
const std::vector<Point> SPOT_CORNERS{{-20, -8}, {-8, -20}, {8, -20}, {20, -8}, {20, 8}, {8, 20}, {-8, 20}, {-20, 8}};

}  // namespace

MapNode::MapNode(const std::string& layout, const Ref<MapNodeRef>& row) : GameSpriteContainer(layout), row(row) {
    setPosition(row->position.x, row->position.y);
    createAsset();
    if (me().admin())
        addEventListener(MouseEvent::DOWN, this, &MapNode::startDrag);
}

MapNode::~MapNode() = default;

void MapNode::createAsset() {
    _asset = row->getAsset(true, SCALE);
    place("placeholderAsset", _asset);
    _asset->setPosition(_asset->x() + row->assetOffset.x, _asset->y() + row->assetOffset.y);
    _asset->setHandCursor(true);
    _asset->setMouseChildren(false);
    _asset->on(MouseEvent::OVER, this, [this] { light(NODE_HOVER_BRIGHTNESS); });
    _asset->on(MouseEvent::OUT, this, [this] { light(0); });
    _asset->on(MouseEvent::CLICK, this, [this] {
        // A developer's click is told by the end of his drag.
        if (!AppInfo::TESTING || !me().admin())
            select();
    });
    _spot = _asset->addChild(make<Shape>());
    _spot->fillPolygon(SPOT_CORNERS, SPOT_COLOR);
    _asset->whenLoaded(this, &MapNode::onAssetLoaded);
}

void MapNode::onAssetLoaded() {
    if (_asset->object())
        _spot->removeFromParent();
    else
        _asset->addChild(_spot);
    dispatchEvent(Event::COMPLETE);
}

void MapNode::light(double brightness) {
    if (enabled())
        Util::adjustBrightness(this, brightness);
}

void MapNode::doUpdate(bool) {
    const bool open = unlocked();
    setVisible(!row->hidden || open || completed());
    if (open) {
        Util::enableObject(this);
        enable();
    } else {
        // An administrator can still drag it.
        Util::disableObject(this, true, !me().admin());
        disable(!me().admin());
    }
}

void MapNode::select() {
    if (disabled() || !unlocked())
        return;
    AudioManager::playSoundLink(SoundRef::BUTTON_CLICK);
    dispatchEvent(Event::SELECT);
}

void MapNode::startDrag(const MouseEvent& event) {
    if (!AppInfo::TESTING)
        return;
    const Point start{x(), y()}, grabbed = parent()->globalToLocal(event.stagePoint);
    Screen::STAGE().on(MouseEvent::MOVE, this, [=, this](const MouseEvent& move) {
        const Point pointer = parent() ? parent()->globalToLocal(move.stagePoint) : grabbed;
        setPosition(start.x + int(pointer.x - grabbed.x), start.y + int(pointer.y - grabbed.y));
        if (row->position == Point{x(), y()})
            return;
        row->position = {x(), y()};
        row->paths.clear();
        dispatchEvent(Event::CHANGE);
    });
    Screen::STAGE().on(MouseEvent::UP, this, [=, this] { endDrag(start); });
}

void MapNode::endDrag(Point start) {
    Screen::STAGE().off(MouseEvent::MOVE, this);
    Screen::STAGE().off(MouseEvent::UP, this);
    if (start == row->position)
        select();
    else
        Main::debug(fmt::format("Node {} : {} / {}", row->id, x(), y()));
}
