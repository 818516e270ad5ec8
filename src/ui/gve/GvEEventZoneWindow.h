// The map of an expedition: how far the player's guild has got, and the way into each open node.
#pragma once

#include "ui/dialog/Loading.h"
#include "ui/event/Inquiry.h"
#include "ui/game/GameSpriteWindow.h"

class GvEEventRef;
class GvEEventZoneData;
class MapView;
class Message;
class RefreshCooldown;

class GvEEventZoneWindow : public GameSpriteWindow {
public:
    // The event must have a zone. The window of `nodeID` opens by itself, once, if that node turns out to be open.
    explicit GvEEventZoneWindow(const Ref<GvEEventRef>& eventRef, int nodeID = -1);
    ~GvEEventZoneWindow() override;

    void setZoneData(const GvEEventZoneData& zoneData);

private:
    void createMap();
    void requestZoneData();
    void onZoneData(const Message& reply);
    void checkDefaultNode();

    const Ref<GvEEventRef> _eventRef;
    const Ref<RefreshCooldown> _cooldown;
    const Ref<Inquiry> _progress = make<Inquiry>();
    int _defaultNodeID;
    bool _arrived = false, _hasData = false;
    Loading _loading;

    MapView& map;
};
