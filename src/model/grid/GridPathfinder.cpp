/*
 * Searches a tile grid for a way from one tile to another, always going on from the open tile with
 * the lowest score. run alternates between expanding the current tile, which opens its neighbours
 * through look, and taking the next one from the queue. Parent links kept for each tile let wayTo
 * rebuild the way backwards. A Search holds the marks of a single run, so getPath makes a new one
 * each time.
 */
#include "model/grid/GridPathfinder.h"

#include <algorithm>
#include <queue>
#include <tuple>

namespace {

class Search {
public:
    Search(GridTiles& grid, GridTile& target) : _grid(grid), _target(target), _visits(grid.tiles().size()) {}

    std::vector<GridTile*> run(GridTile* current) {
        for (int step = 0; step < GridPathfinder::MAX_ITERATIONS + 2; ++step) {
            if (current != &_target)
                expand(*current);
            // With nothing left open, the way leads to the tile expanded last. If the start is the
            // target, the way is empty.
            if (current == &_target || _open.empty())
                return wayTo(current);
            current = std::get<GridTile*>(_open.top());
            _open.pop();
        }
        // The steps ran out while tiles were still open; then not even a part of the way is
        // returned.
        return {};
    }

private:
    struct Visit {
        GridTile* parent = nullptr;
        // From the start.
        int steps = 0;
        enum { NEVER, OPEN, CLOSED } state = NEVER;
    };

    Visit& visit(const GridTile& tile) { return _visits[tile.id]; }

    void expand(GridTile& tile) {
        Visit& current = visit(tile);
        // Closed before the loop, because offset 0, 0 is the tile itself and must not be opened as
        // its own neighbour.
        current.state = Visit::CLOSED;
        for (int column = -1; column <= 1; ++column)
            for (int row = -1; row <= 1; ++row)
                if (GridTile* next = _grid.getTileByPosition(tile.xPos + column, tile.yPos + row))
                    look(*next, tile, current);
    }

    void look(GridTile& next, GridTile& tile, Visit& current) {
        Visit& known = visit(next);
        // A blocked target may be opened, or the search could never arrive there; wayTo removes it
        // again.
        if (known.state == Visit::CLOSED || !(next.walkable || &next == &_target))
            return;
        if (known.state == Visit::NEVER) {
            known = {&tile, current.steps + 1, Visit::OPEN};
            // A step costs 1 but the remaining distance counts in pixels, so the search hardly ever turns back.
            const int score = known.steps + std::abs(next.x - _target.x) + std::abs(next.y - _target.y);
            // The queue yields the largest entry first, hence the minus: a score of 41 comes out
            // before 121. The counter differs for each entry, so the pointers are never compared.
            _open.emplace(-score, ++_opened, &next);
        } else if (current.parent && known.steps < visit(*current.parent).steps) {
            // Only the tile from which the search looks around can still be reached in a better way.
            current.parent = &next;
            current.steps = known.steps + 1;
        }
    }

    std::vector<GridTile*> wayTo(GridTile* last) {
        std::vector<GridTile*> way;
        // The start has no parent, which ends the walk back and keeps the start out of the way.
        for (; visit(*last).parent; last = visit(*last).parent)
            way.push_back(last);
        std::ranges::reverse(way);
        // A way that is too long is dropped whole, not cut short.
        if (way.size() > GridPathfinder::MAX_ITERATIONS)
            return {};
        if (!way.empty() && !way.back()->walkable)
            way.pop_back();
        return way;
    }

    GridTiles& _grid;
    GridTile& _target;
    // Indexed by tile id and never resized, so the references that expand and look hold stay
    // valid.
    std::vector<Visit> _visits;
    // The lowest score comes first, of equal ones the latest.
    std::priority_queue<std::tuple<int, int, GridTile*>> _open;
    int _opened = 0;
};

}  // namespace

std::vector<GridTile*> GridPathfinder::getPath(GridTiles& grid, GridTile& start, GridTile& target) {
    return Search(grid, target).run(&start);
}
