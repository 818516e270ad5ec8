// A group of tiles that float over the scene. The tiles exist only while the set is shown.
#pragma once

#include <functional>
#include <vector>

#include "ui/display/DisplayPlace.h"
#include "ui/game/GameScreen.h"

class TileSet : public Object {
public:
    using Tiles = std::vector<Ref<GameScreen>>;

    // The tiles are laid out for 800 by 480, and are anchored at `position` on other screens.
    TileSet(int layer, Util::ScreenPosition position, std::function<Tiles()> make);

    // Creates the tiles, at the back of their layer.
    void show();
    void hide();
    bool shown() const { return !_tiles.empty(); }
    void setVisible(bool visible);
    void reposition();
    void update();

    const Tiles& tiles() const { return _tiles; }
    // Returns the tile of a class; null while the set is hidden.
    template <class T>
    T* find() const {
        for (const Ref<GameScreen>& tile : _tiles)
            if (T* found = dynamic_cast<T*>(tile.get()))
                return found;
        return nullptr;
    }

private:
    const int _layer;
    const Util::ScreenPosition _position;
    const std::function<Tiles()> _make;
    Tiles _tiles;
};
