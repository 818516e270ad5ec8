// A map, the campaign's or an expedition's: its picture around the origin, the paths above it, and the nodes on top.
//
//   MapView& map = place("placeholderZone", make<MapView>());
//   map.setMap(zoneRef, nodes);
#pragma once

#include "ui/zone/MapNode.h"

class ZoneNodePath;

// Sends Event::COMPLETE whenever a piece of art has loaded and no other is missing.
class MapView : public Sprite {
public:
    MapView();
    ~MapView() override;

    // Shows another map, as it stands and without animation.
    void setMap(const Ref<MapRef>& map, std::vector<Ref<MapNode>> nodes);
    const std::vector<Ref<MapNode>>& nodes() const { return _nodes; }
    // Brings nodes and paths up to the player's progress. With `tween`, what has changed is animated.
    void doUpdate(bool tween);

    // Whether all art has arrived, or is known to be missing.
    bool loaded() const;
    // Whether the map's picture has arrived, or is known to be missing.
    bool pictureLoaded() const;
    // For developers: fetches all art anew.
    void reloadAssets();

private:
    void createAsset();
    // Asks again for art that could not be had.
    void fetchMissing();
    void checkLoaded();
    void showCoordinates(const MouseEvent& event);

    Ref<MapRef> _map;
    Ref<Asset> _asset;
    std::vector<Ref<MapNode>> _nodes;
    std::vector<Ref<ZoneNodePath>> _paths;
};
