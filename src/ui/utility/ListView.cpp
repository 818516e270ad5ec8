#include "ui/utility/ListView.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "ui/display/DisplayPlace.h"

namespace {

// What the bar moves by in a list whose tiles differ.
constexpr double STACK_STEP = 60;

}  // namespace

ListView::ListView(DisplayObject& place, DisplayObject& barPlace, const ListOptions& options)
    : _place(place),
      _barPlace(barPlace),
      _options(options),
      _bar(make<ScrollBar>()) {
    addBG();
    _bar->listenForWheel(this);
    _bar->listenForSwipe(this, options.horizontal);
    _bar->addEventListener(Event::CHANGE, this, &ListView::onScroll);
}

void ListView::created() {
    Util::usePlaceHolder(_place, *this);
    placeBar();
    lay({});
}

void ListView::placeBar() {
    const double top = _barPlace.y(), height = _barPlace.height();
    _bar->setHeight(_options.horizontal ? _barPlace.width() : height);
    Util::usePlaceHolder(_barPlace, *_bar, false);
    if (_options.horizontal) {
        _bar->setRotation(-90);
        _bar->setY(top + height);
    }
}

void ListView::lay(const Tiles& tiles) {
    const double across = _options.horizontal ? height() : width();
    const int columns = _options.columnWidth > 0 ? std::max(1, int(across / _options.columnWidth)) : 1;
    const double middle = _options.centered ? 0.5 : 0;
    std::vector<Cell> cells;
    for (int i = 0; i < int(tiles.size()); ++i) {
        const int row = i / columns, column = i % columns;
        const double along = (row + middle) * _options.rowHeight, beside = (column + middle) * _options.columnWidth;
        if (_options.horizontal)
            tiles[i]->setPosition(along, beside);
        else
            tiles[i]->setPosition(beside, along);
        cells.push_back({tiles[i], row * _options.rowHeight, (row + 1) * _options.rowHeight});
    }
    _lastTop = std::numeric_limits<double>::infinity();
    show(std::move(cells), (int(tiles.size()) + columns - 1) / columns, _options.rowHeight);
}

void ListView::stack(const Tiles& tiles) {
    std::vector<Cell> cells;
    double end = 0;
    for (const Ref<GameSpriteContainer>& tile : tiles) {
        const double begin = end;
        tile->setPosition(0, begin - tile->box().y);
        end += tile->box().height;
        cells.push_back({tile, begin, end});
    }
    const int rows = int(std::ceil(end / STACK_STEP)) + 1;
    _lastTop = std::max(0.0, end - viewLength());
    show(std::move(cells), rows, end / rows);
}

// Whole numbers of pixels keep the last row from being counted out by a fraction.
void ListView::show(std::vector<Cell> cells, int rows, double rowHeight) {
    std::unordered_set<const GameSpriteContainer*> seen;
    contents().removeAllChildren();
    for (const Cell& cell : cells) {
        if (_seen.contains(cell.tile.get()))
            seen.insert(cell.tile.get());
        cell.tile->setVisible(false);
        add(cell.tile.get());
    }
    _cells = std::move(cells);
    _seen = std::move(seen);
    _rows = rows;
    _rowHeight = rowHeight;
    _bar->stopTween();
    _bar->setThumbSize(rowHeight >= 1 ? std::floor(viewLength() / std::floor(rowHeight)) : 1);
    _bar->setTrackSize(rows);
    _bar->setScrollPosition(roundHalfUp(_bar->scrollPosition()));
    onScroll();
}

void ListView::scrollToTop() {
    _bar->stopTween();
    _bar->setScrollPosition(0);
    onScroll();
}

void ListView::onScroll() {
    const double top = std::min(_bar->scrollPosition() * _rowHeight, _lastTop), bottom = top + viewLength();
    if (_options.horizontal)
        contents().setX(-top);
    else
        contents().setY(-top);
    for (const Cell& cell : _cells) {
        const bool visible = cell.end > top && cell.begin < bottom;
        if (visible && _seen.insert(cell.tile.get()).second)
            cell.tile->loadAssets();
        if (visible != cell.tile->visible())
            cell.tile->setVisible(visible);
    }
}
