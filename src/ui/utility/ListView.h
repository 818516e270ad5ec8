// A list or a grid of tiles with its scroll bar. Only what can be seen is shown, and made when it is first seen.
//
//   _list = make<ListView>(part<DisplayObject>("placeholderPanel"), part<DisplayObject>("placeholderScrollbar"),
//                          ListOptions{.rowHeight = 60});
//   _list->setTiles(tiles);
#pragma once

#include <unordered_set>
#include <vector>

#include "ui/game/GameSpriteContainer.h"
#include "ui/utility/Panel.h"
#include "ui/utility/ScrollBar.h"

struct ListOptions {
    // From one row to the next, along the way that the list scrolls.
    double rowHeight = 0;
    // From one tile to the next within a row, which then holds as many as fit; 0 for one tile.
    double columnWidth = 0;
    // Whether tiles have their origin in their middle.
    bool centered = false;
    // Whether the rows follow each other from left to right.
    bool horizontal = false;
};

class ListView : public Panel {
public:
    // Takes the places that a layout keeps for the list and for its bar. With one place for both, the bar is not seen.
    ListView(DisplayObject& place, DisplayObject& barPlace, const ListOptions& options = {});

    // Shows these tiles in place of the present ones. The list stays where it was, as far as there are rows.
    template <class Tile>
    void setTiles(const std::vector<Ref<Tile>>& tiles) {
        lay({tiles.begin(), tiles.end()});
    }
    // One below the other, however high each is.
    template <class Tile>
    void stackTiles(const std::vector<Ref<Tile>>& tiles) {
        stack({tiles.begin(), tiles.end()});
    }
    void scrollToTop();

    ScrollBar& scrollBar() const { return *_bar; }
    int rows() const { return _rows; }

protected:
    void created() override;

private:
    using Tiles = std::vector<Ref<GameSpriteContainer>>;
    struct Cell {
        Ref<GameSpriteContainer> tile;
        // Where the tile begins and ends, along the way that the list scrolls.
        double begin, end;
    };

    void lay(const Tiles& tiles);
    void stack(const Tiles& tiles);
    void show(std::vector<Cell> cells, int rows, double rowHeight);
    void placeBar();
    double viewLength() const { return _options.horizontal ? width() : height(); }
    void onScroll();

    DisplayObject &_place, &_barPlace;
    const ListOptions _options;
    const Ref<ScrollBar> _bar;
    std::vector<Cell> _cells;
    std::unordered_set<const GameSpriteContainer*> _seen;
    int _rows = 0;
    double _rowHeight = 0;
    // Tiles of any height end with the view.
    double _lastTop = 0;
};
