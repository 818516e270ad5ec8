/*
 * Builds the parts that all maps share from their rows and asks the asset loader for their
 * pictures. A path is read as corner points, and its marks are worked out from these at each call
 * by walking the line in small steps.
 */
#include "model/zone/MapRef.h"

#include <cmath>

#include "model/assets/Asset.h"
#include "model/assets/AssetLoader.h"
#include "model/assets/AssetURL.h"
#include "model/utility/Parse.h"

namespace {

// In pixels: between the positions that are tried along a path, and at least between two marks.
constexpr int CHECK_OFFSET = 2, TILE_OFFSET = 18;
// Longer than any screen is wide; limits the work that a broken table can cause.
constexpr double MAX_SEGMENT = 10'000;

double distanceBetween(Point from, Point to) {
    return std::hypot(to.x - from.x, to.y - from.y);
}

}  // namespace

MapRef::MapRef(int id, const XMLReader& row)
    : BaseRef(id, row),
      _asset(AssetURL::of(AssetURL::ZONE, row["asset"].written)) {}

Ref<Asset> MapRef::getAsset(bool center, double scale) const {
    return AssetLoader::getAsset(_asset, {.center = center, .loadLocal = loadLocal, .scale = scale});
}

ZoneNodePathRef::ZoneNodePathRef(const XMLReader& row) {
    // A point that cannot be read is dropped, so its neighbours are joined directly.
    for (const std::optional<Point>& point : Util::stringToPoints(row["points"].written))
        if (point)
            points.push_back(*point);
}

std::vector<Point> ZoneNodePathRef::getTilePositions() const {
    std::vector<Point> tiles;
    for (std::size_t next = 1; next < points.size(); ++next) {
        const Point from = points[next - 1], to = points[next];
        const double length = distanceBetween(from, to);
        // A segment shorter than one step is skipped, which also keeps a repeated point from
        // dividing by zero.
        for (int along = 0; along + CHECK_OFFSET <= std::min(length, MAX_SEGMENT); along += CHECK_OFFSET) {
            const Point sample{std::trunc(from.x + (to.x - from.x) * along / length),
                               std::trunc(from.y + (to.y - from.y) * along / length)};
            // The distance is measured from the last mark, even one on an earlier segment. From
            // (0,0) over (40,0) to (40,40), the marks are at x = 0, 18 and 36, then at (40,18) and
            // (40,36).
            if (tiles.empty() || distanceBetween(tiles.back(), sample) >= TILE_OFFSET)
                tiles.push_back(sample);
        }
    }
    return tiles;
}

// The node is hidden unless its row says "false".
MapNodeRef::MapNodeRef(int zoneID, const XMLReader& row)
    : BaseRef(row["id"].integer(), row),
      zoneID(zoneID),
      requiredNodes(row["requiredNodes"].integers()),
      unlockNodes(row["unlockNodes"].integers()),
      assetOffset(row["assetOffset"].point()),
      hidden(row["hidden"].flagWord(true)),
      position(row["position"].point()),
      paths(row.list<ZoneNodePathRef>("paths/path")),
      _asset(AssetURL::of(AssetURL::ZONE_NODE, row["asset"].written)) {}

Ref<Asset> MapNodeRef::getAsset(bool center, double scale) const {
    return AssetLoader::getAsset(_asset, {.center = center, .loadLocal = loadLocal, .scale = scale});
}
