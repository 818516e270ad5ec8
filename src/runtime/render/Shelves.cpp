/*
 * Divides the page into shelves that cover its height, each with a sorted list of the free gaps
 * along its width. take() picks a shelf, cuts an empty one to size and uses the left end of a gap;
 * giveBack() joins gaps again, then empty shelves. So no two gaps of a shelf touch, and no two
 * empty shelves are neighbours.
 */
#include "runtime/render/Shelves.h"

#include <algorithm>
#include <climits>

Shelves::Shelves(int width, int height) : _width(width), _shelves{{0, height, {{0, width}}}} {}

bool Shelves::free(const Shelf& shelf) const {
    return shelf.gaps.size() == 1 && shelf.gaps[0].begin == 0 && shelf.gaps[0].end == _width;
}

// The shelf that wastes the least: one in use that fits well, else room for a new one, else any.
std::size_t Shelves::choose(int width, int height) const {
    std::size_t best = _shelves.size();
    int bestCost = INT_MAX;
    for (std::size_t i = 0; i < _shelves.size(); ++i) {
        const Shelf& shelf = _shelves[i];
        if (shelf.height < height ||
            std::ranges::none_of(shelf.gaps, [&](Gap gap) { return gap.end - gap.begin >= width; }))
            continue;
        int waste = shelf.height - height;
        // For a height of 20, waste up to 20 / 4 + 8 = 13 fits well: a used shelf of 32 wins over
        // an empty one, while a used shelf of 40 is taken only if no empty one will do.
        int cost = free(shelf) ? INT_MAX / 4 + waste : waste <= height / 4 + STEP ? waste : INT_MAX / 2 + waste;
        if (cost < bestCost) {
            best = i;
            bestCost = cost;
        }
    }
    return best;
}

std::optional<Shelves::Place> Shelves::take(int width, int height) {
    std::size_t index = choose(width, height);
    if (index == _shelves.size())
        return {};
    // A height of 20 becomes 24; what an empty shelf has beyond that becomes a new shelf below.
    int rounded = (height + STEP - 1) / STEP * STEP;
    if (free(_shelves[index]) && _shelves[index].height > rounded) {
        Shelf rest{_shelves[index].y + rounded, _shelves[index].height - rounded, {{0, _width}}};
        _shelves[index].height = rounded;
        _shelves.insert(_shelves.begin() + long(index) + 1, rest);
    }
    // Fetched only now, as the insertion may have moved the shelves.
    Shelf& shelf = _shelves[index];
    auto gap = std::ranges::find_if(shelf.gaps, [&](Gap each) { return each.end - each.begin >= width; });
    Place place{gap->begin, shelf.y};
    gap->begin += width;
    if (gap->begin == gap->end)
        shelf.gaps.erase(gap);
    return place;
}

// Place and width must be those of an earlier take(); the shelf is found by its y, which no other
// shelf shares.
void Shelves::giveBack(Place place, int width) {
    auto shelf = std::ranges::find(_shelves, place.y, &Shelf::y);
    auto next = std::ranges::find_if(shelf->gaps, [&](Gap gap) { return gap.begin > place.x; });
    auto gap = shelf->gaps.insert(next, {place.x, place.x + width});
    // Between gaps 0 to 10 and 30 to 100, a returned 10 to 30 first grows to 100, then joins the
    // left one: 0 to 100.
    if (gap + 1 != shelf->gaps.end() && gap->end == (gap + 1)->begin) {
        gap->end = (gap + 1)->end;
        shelf->gaps.erase(gap + 1);
    }
    if (gap != shelf->gaps.begin() && (gap - 1)->end == gap->begin) {
        (gap - 1)->end = gap->end;
        shelf->gaps.erase(gap);
    }
    if (!free(*shelf))
        return;
    if (shelf + 1 != _shelves.end() && free(*(shelf + 1))) {
        shelf->height += (shelf + 1)->height;
        _shelves.erase(shelf + 1);
    }
    if (shelf != _shelves.begin() && free(*(shelf - 1))) {
        (shelf - 1)->height += shelf->height;
        _shelves.erase(shelf);
    }
}
