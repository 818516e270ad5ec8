// A scene of square tiles on which figures walk. It fills the screen, follows one figure, and sorts objects by depth. A
// subclass sets the tiles, puts its art into the layers of container() and adds its objects.
#pragma once

#include "model/grid/GridTiles.h"
#include "ui/game/GameContainer.h"
#include "ui/grid/GridObject.h"
#include "ui/utility/Panel.h"

class GameEvent;

struct GridOptions {
    // The size of the grid and of a tile, in pixels.
    int width, height, size;
    // Whether the view ends at the edges of the grid, which then always fills the screen.
    bool lockCamera = true;
    // How steps sound on tiles without a sound of their own.
    Ref<SoundPoolRef> footsteps = {};
    std::string layout = {};
};

class Grid : public GameSprite, public GridTiles {
public:
    enum Layer {
        GRID_LAYER_BACKGROUND,
        GRID_LAYER_FOG,
        GRID_LAYER_OBJECTS,
        GRID_LAYER_OVERLAY,
        GRID_LAYER_DEBUG,
        GRID_LAYER_TEXT
    };

    // For developers: from now on, grids show the state of their tiles, or how these sound.
    static inline bool DEBUG = false, DEBUG_FOOTSTEPS = false;

    explicit Grid(const GridOptions& options);

    // The size of the whole grid, visible or not.
    double width() const override { return _options.width; }
    double height() const override { return _options.height; }
    const Ref<SoundPoolRef>& footstepsDefault() const { return _options.footsteps; }

    // The viewport. It receives every press that hits no object; its contents are scrolled and zoomed.
    Panel& panel() const { return *_panel; }
    // The layers, within the panel's contents.
    GameContainer& container() const { return *_container; }

    // Fits the window to the screen, on this background.
    void updateBounds(Color color = 0, double alpha = 0);

    // A copy, safe to walk while objects come and go.
    std::vector<Ref<GridObject>> objects() const { return _objects; }
    // Without `sort` the object gets its depth with the next frame.
    void addObject(GridObject* object, bool sort = true);
    // Removes and clears the object, if it is on the grid.
    void removeObject(GridObject* object);
    // Sorts the objects by depth, and hides those that cannot be seen. It happens with every frame.
    void updateObjects();

    // The object that the camera follows and from whose position sounds are heard.
    GridObject* focus() const { return _focus.get(); }
    void setFocus(GridObject* object) { _focus = object; }
    // Moves the view towards the focus, or at once to it. Delta is the time in frames.
    void updateCamera(bool tween = true, double delta = 1);

    double zoom() const { return _zoom; }
    void setZoom(double zoom);
    void adjustZoom(int steps);

    using GridTiles::getNearestWalkableTile;
    // The nearest one to the focus.
    GridTile* getNearestWalkableTile(const GridTile& tile);
    GridTile* getTileFromMouse();
    // The way of an object to a tile; empty if there is nowhere to go.
    std::vector<GridTile*> generatePath(const GridObject& object, GridTile* tile);

    // Writes the state of the tiles to the log, as the table of rooms has it.
    void printData();
    void toggleDebugDisplays();

    // Clears all objects. The grid cannot be used afterwards.
    void clear() override;

protected:
    // Called for an object that has been added or is about to leave: it may block tiles.
    virtual void updateObjectCollision(const GridObject&, bool) {}

private:
    void onFrame(const GameEvent& event);
    void onWheel(const MouseEvent& event);
    void drawTiles();

    const GridOptions _options;
    const Ref<Panel> _panel;
    const Ref<GameContainer> _container;
    Ref<Shape> _tileDisplay;
    std::vector<Ref<GridObject>> _objects;
    Weak<GridObject> _focus;
    double _zoom = 1;
};
