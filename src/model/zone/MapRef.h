// What the rows of every map share, the campaign's and an expedition's: a picture, and nodes with paths on it.
#pragma once

#include <algorithm>
#include <map>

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
    MapNodeRef(int zoneID, const XMLReader& row);

    const int zoneID;
    // The ids of the nodes that open it: all of the first list, and one of the second.
    const std::vector<int> requiredNodes, unlockNodes;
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

// A map with its nodes, which are of a class derived from MapNodeRef.
template <class Node>
class MapOf : public MapRef {
public:
    // A later node replaces an earlier one of the same id. Nodes with an id that no list could reach are left out.
    MapOf(int id, const XMLReader& row) : MapRef(id, row) {
        std::map<int, Ref<Node>> byID;
        for (const XMLReader& node : row.children("nodes/node"))
            byID[node["id"].integer()] = make<Node>(id, node);
        for (const auto& [nodeID, node] : byID)
            if (nodeID >= 0 && nodeID < MAX_NODES)
                _nodes.push_back(node);
    }

    // In the order of their ids.
    const std::vector<Ref<Node>>& nodes() const { return _nodes; }
    // Null for an unknown id.
    Ref<Node> getNodeRef(int nodeID) const {
        const auto found = std::ranges::find(_nodes, nodeID, &Node::id);
        return found == _nodes.end() ? nullptr : *found;
    }

    // Whether the nodes that open `node` are completed, which `completed` tells by id. A required id that names no node
    // is ignored.
    template <class Completed>
    bool leadsTo(const Node& node, Completed completed) const {
        const auto missing = [&](int nodeID) { return getNodeRef(nodeID) && !completed(nodeID); };
        return std::ranges::none_of(node.requiredNodes, missing) &&
               (node.unlockNodes.empty() || std::ranges::any_of(node.unlockNodes, completed));
    }

private:
    static constexpr int MAX_NODES = 100'000;

    std::vector<Ref<Node>> _nodes;
};
