// Feeds a list or grid with those of its rows that pass a filter, in a chosen order.
//
//   FilteredList<ItemData> items{placeList({…}), [](const ItemData& item) { return make<ItemIcon>(item); }};
//   items.setFilter([](const ItemData& item) { return item.qty > 0; });
#pragma once

#include <algorithm>

#include "ui/utility/ListView.h"

template <class Row>
class FilteredList {
public:
    using MakeTile = std::function<Ref<GameSpriteContainer>(const Row&)>;
    using Filter = std::function<bool(const Row&)>;
    using Order = std::function<bool(const Row&, const Row&)>;

    FilteredList(ListView& list, MakeTile makeTile) : view(list), _makeTile(std::move(makeTile)) {}

    ListView& view;

    // New rows keep the scroll position; a new filter or order goes back to the top. Equal rows keep their order.
    void setRows(std::vector<Row> rows) {
        _rows = std::move(rows);
        refresh();
    }
    void setFilter(Filter filter) {
        _filter = std::move(filter);
        restart();
    }
    void setOrder(Order order) {
        _order = std::move(order);
        restart();
    }
    // Runs filter and order again, and makes the tiles anew.
    void refresh() {
        _shown.clear();
        for (const Row& row : _rows)
            if (!_filter || _filter(row))
                _shown.push_back(row);
        if (_order)
            std::stable_sort(_shown.begin(), _shown.end(), _order);
        view.setRows(_shown, _makeTile);
    }

    const std::vector<Row>& rows() const { return _rows; }
    // In the order of the tiles.
    const std::vector<Row>& shown() const { return _shown; }

private:
    void restart() {
        view.scrollToTop();
        refresh();
    }

    const MakeTile _makeTile;
    Filter _filter;
    Order _order;
    std::vector<Row> _rows, _shown;
};
