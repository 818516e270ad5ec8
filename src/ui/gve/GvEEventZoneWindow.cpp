#include "ui/gve/GvEEventZoneWindow.h"

#include "dalcs/GvEDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/event/GvEEventBook.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/event/RefreshCooldown.h"
#include "ui/gve/GvEEventZoneNode.h"
#include "ui/gve/GvEEventZoneNodeWindow.h"
#include "ui/zone/MapView.h"

GvEEventZoneWindow::GvEEventZoneWindow(const Ref<GvEEventRef>& eventRef, int nodeID)
    : GameSpriteWindow("gve/GvEEventZoneWindow"),
      _eventRef(eventRef),
      _cooldown(make<RefreshCooldown>(*this)),
      _defaultNodeID(nodeID),
      map(place("placeholderZone", make<MapView>())) {
    showText("nameTxt", eventRef->zoneRef->name());
    listenForClose();
    onPress("refreshBtn", &GvEEventZoneWindow::requestZoneData);
    on(TweenEvent::SCROLL_IN_COMPLETE, this, [this] {
        _arrived = true;
        checkDefaultNode();
    });
    createMap();
    requestZoneData();
    if (nodeID >= 0 || !map.pictureLoaded())
        _loading.start({.giveUp = [this] { _loading.stop(); }});
}

GvEEventZoneWindow::~GvEEventZoneWindow() = default;

void GvEEventZoneWindow::createMap() {
    const Ref<GvEZoneRef>& zone = _eventRef->zoneRef;
    std::vector<Ref<MapNode>> nodes;
    for (const Ref<GvEZoneNodeRef>& nodeRef : zone->nodes())
        nodes.emplace_back(make<GvEEventZoneNode>(zone, nodeRef))->on(Event::SELECT, this, [this, nodeRef] {
            DialogManager::showDialog(make<GvEEventZoneNodeWindow>(_eventRef, nodeRef), {.parent = this});
        });
    map.setMap(zone, std::move(nodes));
    map.on(Event::COMPLETE, this, [this] {
        if (_defaultNodeID < 0)
            _loading.stop();
    });
}

void GvEEventZoneWindow::requestZoneData() {
    if (_progress->pending())
        return;
    _cooldown->restart();
    _progress->ask([this] { return GvEDALC::doEventZoneData(_eventRef->id); },
                   [this](const Message& reply) { onZoneData(reply); });
}

void GvEEventZoneWindow::onZoneData(const Message& reply) {
    if (reply.has(wire::ERROR_CODE)) {
        _loading.stop();
        return showErrorCode(reply.get(wire::ERROR_CODE));
    }
    setZoneData(GvEEventZoneData(reply));
    checkDefaultNode();
}

void GvEEventZoneWindow::setZoneData(const GvEEventZoneData& zoneData) {
    _hasData = true;
    for (const Ref<MapNode>& node : map.nodes())
        static_cast<GvEEventZoneNode&>(*node).setZoneData(zoneData);
    map.doUpdate(false);
}

void GvEEventZoneWindow::checkDefaultNode() {
    if (!_arrived || !_hasData)
        return;
    _loading.stop();
    const int nodeID = std::exchange(_defaultNodeID, -1);
    for (const Ref<MapNode>& node : map.nodes())
        if (node->row->id == nodeID)
            node->select();
}
