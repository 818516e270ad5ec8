// What the rows of every map share, the campaign's and an expedition's: a picture, and nodes with paths on it.
#pragma once

#include "model/book/BaseRef.h"

class MapRef : public BaseRef {
public:
    MapRef(int id, const XMLReader& row);

    // Without art in the row, the asset is empty and counts as loaded.
    Ref<Asset> getAsset(bool center = false, double scale = 1) const;

private:
    const std::string _asset;
};

// A line that leads on from a completed node, in the map's coordinates.
struct ZoneNodePathRef {
    explicit ZoneNodePathRef(const XMLReader& row);

    // Where its marks lie: on the first point, and from there at even distances, also around corners.
    std::vector<Point> getTilePositions() const;

    std::vector<Point> points;
};

class MapNodeRef : public BaseRef {
public:
    MapNodeRef(int id, const XMLReader& row);

    // From the node's position to its art.
    const Point assetOffset;
    // Whether the map shows it only once it is unlocked or completed.
    const bool hidden;
    // A developer's drag on the map changes these two, until the next login.
    Point position;
    std::vector<ZoneNodePathRef> paths;

    Ref<Asset> getAsset(bool center = false, double scale = 1) const;

private:
    const std::string _asset;
};
