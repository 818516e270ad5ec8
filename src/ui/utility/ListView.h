// A list or a grid of tiles with its scroll bar, made from a <list> of the layout. A tile is made when it is first
// seen, so a long list costs no more than a short one.
//
//   ListView& list = placeList({.rowHeight = 52, .empty = lang::UI_NONE()});
//   list.setRows(me().friends.all(), [](const Ref<UserData>& user) { return make<FriendTile>(user); });
#pragma once

#include <memory>
#include <vector>

#include "ui/game/GameSpriteContainer.h"
#include "ui/utility/Panel.h"
#include "ui/utility/ScrollBar.h"

class TextField;

struct ListOptions {
    // The distance between rows, in the scrolling direction.
    double rowHeight = 0;
    // The distance between tiles in a row, which holds as many as fit; 0 for one tile per row.
    double columnWidth = 0;
    // Whether tiles have their origin in their middle.
    bool centered = false;
    // Whether the rows follow each other from left to right.
    bool horizontal = false;
    // The text that the list shows when it is given no rows.
    std::string empty = {};
};

class ListView : public Panel {
public:
    using MakeTile = std::function<Ref<GameSpriteContainer>(int index)>;

    // Replaces the layout's placeholders for the list and its bar. If both are the same object, the bar is hidden.
    ListView(DisplayObject& place, DisplayObject& barPlace, const ListOptions& options = {},
             TextField* emptyTxt = nullptr);

    // Shows one tile for each row, in place of the present ones. The rows are copied; `makeTile` is called later, so it
    // must not capture locals by reference. The list stays scrolled as far as there are rows.
    template <class Rows, class Make>
    void setRows(const Rows& rows, Make makeTile) {
        using Row = std::decay_t<decltype(*std::begin(rows))>;
        const auto kept = std::make_shared<std::vector<Row>>(std::begin(rows), std::end(rows));
        setCount(int(kept->size()), [kept, makeTile](int index) { return makeTile((*kept)[index]); });
    }
    void setCount(int count, MakeTile makeTile);
    // Shows tiles that exist already, in place of the present ones.
    template <class Tile>
    void setTiles(const std::vector<Ref<Tile>>& tiles) {
        lay({tiles.begin(), tiles.end()});
    }
    // Stacks tiles of differing heights.
    template <class Tile>
    void stackTiles(const std::vector<Ref<Tile>>& tiles) {
        stack({tiles.begin(), tiles.end()});
    }
    void setEmptyText(const std::string& html);

    int count() const { return int(_cells.size()); }
    // Makes the tile if it has not been seen yet.
    GameSpriteContainer& tileAt(int index);
    // Returns the tiles of a class that have been made so far.
    template <class Tile>
    std::vector<Tile*> madeTiles() const {
        std::vector<Tile*> tiles;
        for (const Cell& cell : _cells)
            if (Tile* tile = dynamic_cast<Tile*>(cell.tile.get()))
                tiles.push_back(tile);
        return tiles;
    }

    void scrollToTop() { scrollToRow(0); }
    // Brings the row of a tile to the top, as far as the list goes.
    void scrollToTile(int index) { scrollToRow(index / columns()); }
    ScrollBar& scrollBar() const { return *_bar; }
    int rows() const { return _rows; }
    int columns() const;

protected:
    void created() override;

private:
    using Tiles = std::vector<Ref<GameSpriteContainer>>;
    struct Cell {
        Ref<GameSpriteContainer> tile;
        Point position;
        // The tile's extent in the scrolling direction.
        double begin, end;
        bool loaded = false;
    };

    void lay(const Tiles& tiles);
    void stack(const Tiles& tiles);
    std::vector<Cell> grid(int count) const;
    void showGrid(std::vector<Cell> cells);
    void show(std::vector<Cell> cells, int rows, double rowHeight);
    void attach(Cell& cell);
    void placeBar();
    void scrollToRow(int row);
    double viewLength() const { return _options.horizontal ? width() : height(); }
    void onScroll();

    DisplayObject &_place, &_barPlace;
    const ListOptions _options;
    TextField* const _emptyTxt;
    const Ref<ScrollBar> _bar;
    MakeTile _makeTile;
    std::vector<Cell> _cells;
    // The cells in sight: the first, and the one after the last.
    int _first = 0, _end = 0;
    int _rows = 0;
    double _rowHeight = 0;
    // The scroll limit of stacked tiles, at which the last one ends with the view.
    double _lastTop = 0;
};
