// Tiles that float over the scene, whatever windows there are. They exist only while they are shown.
#pragma once

#include <functional>
#include <vector>

#include "ui/display/DisplayPlace.h"
#include "ui/game/GameScreen.h"

class TileSet : public Object {
public:
    using Tiles = std::vector<Ref<GameScreen>>;

    // The tiles come placed on the screen of 800 by 480, and keep to that side of any other.
    TileSet(int layer, Util::ScreenPosition position, std::function<Tiles()> make);

    // Behind everything on their layer.
    void show();
    void hide();
    bool shown() const { return !_tiles.empty(); }
    void setVisible(bool visible);
    void reposition();
    void update();

    const Tiles& tiles() const { return _tiles; }
    // Nothing while the set is not shown.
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
