/*
 * Keeps one cell per tile, with its position and its extent in the scrolling direction. setCount,
 * lay and stack build the cells in their own ways, and show takes them over, sets up the bar and
 * calls onScroll. That turns the bar's position into pixels, makes the tiles that come into sight,
 * has their assets loaded once and hides those that went out of sight. The bar counts in steps of
 * _rowHeight, so pixels are always steps times that height.
 */
#include "ui/utility/ListView.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <unordered_set>

#include "ui/display/DisplayPlace.h"
#include "ui/display/TextFields.h"

namespace {

// What the bar moves by in a list whose tiles differ.
constexpr double STACK_STEP = 60;

}  // namespace

ListView::ListView(DisplayObject& place, DisplayObject& barPlace, const ListOptions& options, TextField* emptyTxt)
    : _place(place),
      _barPlace(barPlace),
      _options(options),
      _emptyTxt(emptyTxt),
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
    setEmptyText(_options.empty);
    if (_emptyTxt)
        _emptyTxt->setVisible(false);
}

void ListView::placeBar() {
    const double top = _barPlace.y(), height = _barPlace.height();
    _bar->setHeight(_options.horizontal ? _barPlace.width() : height);
    Util::usePlaceHolder(_barPlace, *_bar, false);
    if (_options.horizontal) {
        _bar->setRotation(-90);
        // After the turn the bar's length runs to the right and its thickness reaches upward from
        // its origin, so the origin belongs on the lower edge of the place.
        _bar->setY(top + height);
    }
}

void ListView::setEmptyText(const std::string& html) {
    if (_emptyTxt)
        Util::fitText(*_emptyTxt, html);
}

int ListView::columns() const {
    const double across = _options.horizontal ? height() : width();
    // A width of 250 with columns of 80 holds 3. The result is at least 1 even in a narrower list,
    // as other methods divide by it.
    return _options.columnWidth > 0 ? std::max(1, int(across / _options.columnWidth)) : 1;
}

void ListView::setCount(int count, MakeTile makeTile) {
    _makeTile = std::move(makeTile);
    showGrid(grid(count));
}

void ListView::lay(const Tiles& tiles) {
    std::vector<Cell> cells = grid(int(tiles.size()));
    for (std::size_t i = 0; i < tiles.size(); ++i)
        cells[i].tile = tiles[i];
    showGrid(std::move(cells));
}

std::vector<ListView::Cell> ListView::grid(int count) const {
    const int inRow = columns();
    const double middle = _options.centered ? 0.5 : 0;
    std::vector<Cell> cells;
    for (int i = 0; i < count; ++i) {
        const int row = i / inRow, column = i % inRow;
        // Centred tiles with rowHeight 50, columnWidth 80 and three columns: index 4 is in row 1,
        // column 1, so it stands 75 along and 120 beside, and its extent is 50 to 100.
        const double along = (row + middle) * _options.rowHeight, beside = (column + middle) * _options.columnWidth;
        cells.push_back({nullptr, _options.horizontal ? Point{along, beside} : Point{beside, along},
                         row * _options.rowHeight, (row + 1) * _options.rowHeight});
    }
    return cells;
}

void ListView::showGrid(std::vector<Cell> cells) {
    // Rounds up, so that a partly filled row counts: 7 tiles in 3 columns make 3 rows.
    const int rows = (int(cells.size()) + columns() - 1) / columns();
    // Infinity switches off the limit that onScroll applies to stacked tiles.
    _lastTop = std::numeric_limits<double>::infinity();
    show(std::move(cells), rows, _options.rowHeight);
}

void ListView::stack(const Tiles& tiles) {
    std::vector<Cell> cells;
    double end = 0;
    for (const Ref<GameSpriteContainer>& tile : tiles) {
        const double begin = end;
        end += tile->box().height;
        // box().y is where the tile's top lies relative to its origin. For a box that starts at
        // -10 and a begin of 100, the origin goes to 110.
        cells.push_back({tile, {0, begin - tile->box().y}, begin, end});
    }
    _lastTop = std::max(0.0, end - viewLength());
    // Tiles of 400 in a view of 300 give a limit of 100 and 7 steps of 60. If everything fits, the
    // bar gets no steps at all.
    show(std::move(cells), _lastTop > 0 ? int(std::ceil(end / STACK_STEP)) : 0, STACK_STEP);
}

// Whole numbers of pixels keep the last row from being counted out by a fraction.
void ListView::show(std::vector<Cell> cells, int rows, double rowHeight) {
    // Tiles that are passed in again keep their loaded mark, so their assets are not requested a
    // second time.
    std::unordered_set<const GameSpriteContainer*> loaded;
    for (const Cell& cell : _cells)
        if (cell.loaded)
            loaded.insert(cell.tile.get());
    contents().removeAllChildren();
    for (Cell& cell : cells)
        if (cell.tile) {
            cell.loaded = loaded.contains(cell.tile.get());
            attach(cell);
        }
    _cells = std::move(cells);
    // The old range counts cells that are now replaced; if it were kept, onScroll would use it on
    // the new ones.
    _first = _end = 0;
    _rows = rows;
    _rowHeight = rowHeight;
    if (_emptyTxt)
        _emptyTxt->setVisible(_cells.empty());
    _bar->stopTween();
    // The thumb covers the whole rows in view: 300 with rows of 52.5 gives 5. Heights below 1
    // would round down to a division by zero, so they get 1.
    _bar->setThumbSize(rowHeight >= 1 ? std::floor(viewLength() / std::floor(rowHeight)) : 1);
    _bar->setTrackSize(rows);
    _bar->setScrollPosition(roundHalfUp(_bar->scrollPosition()));
    onScroll();
}

void ListView::attach(Cell& cell) {
    cell.tile->setPosition(cell.position.x, cell.position.y);
    // It stays hidden until onScroll finds its cell in sight.
    cell.tile->setVisible(false);
    add(cell.tile.get());
}

GameSpriteContainer& ListView::tileAt(int index) {
    Cell& cell = _cells.at(index);
    if (!cell.tile) {
        cell.tile = _makeTile(index);
        attach(cell);
    }
    return *cell.tile;
}

void ListView::scrollToRow(int row) {
    // Rows past the end lead to the last cell. An empty list gives -1, which the test below turns
    // into position 0.
    const int cell = std::min(row * columns(), count() - 1);
    _bar->stopTween();
    _bar->setScrollPosition(cell > 0 && _rowHeight > 0 ? _cells[cell].begin / _rowHeight : 0);
    onScroll();
}

void ListView::onScroll() {
    const double top = std::min(_bar->scrollPosition() * _rowHeight, _lastTop), bottom = top + viewLength();
    // A few tiles side by side stand in the middle.
    if (_options.horizontal)
        contents().setX(std::max(0.0, std::floor((viewLength() - _rows * _rowHeight) / 2)) - top);
    else
        contents().setY(-top);
    // The binary search relies on cells standing in scrolling order, so that neither begin nor end
    // falls from one cell to the next.
    const auto firstThatIsNot = [this](auto test) {
        return int(std::ranges::partition_point(_cells, test) - _cells.begin());
    };
    const int first = firstThatIsNot([=](const Cell& cell) { return cell.end <= top; });
    // One column with rows of 50, seen from 120 to 320: cell 2 is the first to end after 120 and
    // cell 7 the first to begin at or after 320, so cells 2 to 6 are shown.
    const int end = firstThatIsNot([=](const Cell& cell) { return cell.begin < bottom; });
    // Every cell in the old range got its tile in the pass that showed it, so none is null here.
    for (int i = _first; i < _end; ++i)
        if (i < first || i >= end)
            _cells[i].tile->setVisible(false);
    for (int i = first; i < end; ++i) {
        GameSpriteContainer& tile = tileAt(i);
        if (!std::exchange(_cells[i].loaded, true))
            tile.loadAssets();
        if (!tile.visible())
            tile.setVisible(true);
    }
    _first = first;
    _end = end;
}
