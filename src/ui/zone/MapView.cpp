#include "ui/zone/MapView.h"

#include <fmt/format.h>

#include "Main.h"
#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/platform/AppInfo.h"
#include "ui/zone/ZoneNodePath.h"

namespace {

bool isEmpty(const Asset& asset) {
    return asset.loaded() && !asset.object();
}

}  // namespace

MapView::MapView() {
    addEventListener(Event::ADDED_TO_STAGE, this, &MapView::fetchMissing);
    addEventListener(MouseEvent::RIGHT_CLICK, this, &MapView::showCoordinates);
}

MapView::~MapView() = default;

void MapView::setMap(const Ref<MapRef>& map, std::vector<Ref<MapNode>> nodes) {
    removeAllChildren();
    _paths.clear();
    _map = map;
    _nodes = std::move(nodes);
    for (const Ref<MapNode>& node : _nodes) {
        ZoneNodePath* path = addChild(_paths.emplace_back(make<ZoneNodePath>(*node)));
        // A node that is dragged loses its paths.
        node->on(Event::CHANGE, path, [path] { path->removeAllChildren(); });
    }
    for (const Ref<MapNode>& node : _nodes)
        addChild(node)->addEventListener(Event::COMPLETE, this, &MapView::checkLoaded);
    doUpdate(false);
    createAsset();
}

void MapView::createAsset() {
    if (_asset)
        _asset->removeFromParent();
    _asset = _map->getAsset(true, MapNode::SCALE);
    addChildAt(_asset.get(), 0);
    _asset->whenLoaded(this, &MapView::checkLoaded);
}

void MapView::doUpdate(bool tween) {
    for (const Ref<MapNode>& node : _nodes)
        node->doUpdate(tween);
    for (const Ref<ZoneNodePath>& path : _paths)
        path->doUpdate(tween);
}

bool MapView::pictureLoaded() const {
    return _asset && _asset->loaded();
}

bool MapView::loaded() const {
    return pictureLoaded() &&
           std::ranges::all_of(_nodes, [](const Ref<MapNode>& node) { return node->asset().loaded(); });
}

void MapView::checkLoaded() {
    if (loaded())
        dispatchEvent(Event::COMPLETE);
}

void MapView::fetchMissing() {
    if (_asset && isEmpty(*_asset))
        createAsset();
    for (const Ref<MapNode>& node : _nodes)
        if (isEmpty(node->asset()))
            node->createAsset();
}

void MapView::reloadAssets() {
    AssetLoader::clearCache();
    createAsset();
    for (const Ref<MapNode>& node : _nodes)
        node->createAsset();
}

void MapView::showCoordinates(const MouseEvent& event) {
    if (const Point point = globalToLocal(event.stagePoint); AppInfo::TESTING)
        Main::debug(fmt::format("{} / {}", int(point.x), int(point.y)));
}
