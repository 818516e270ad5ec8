// Anything that stands or walks on a tile grid: people, props, creatures. It reports its movement with GridEvents.
#pragma once

#include <string>
#include <vector>

#include "ui/game/GameSpriteContainer.h"

class Asset;
class GameEvent;
class Grid;
class GridTile;

struct GridObjectOptions {
    // Without a grid or a tile, the object waits to be given them.
    Grid* grid = nullptr;
    GridTile* tile = nullptr;
    // In pixels a second.
    double speed = 250;
    bool clickable = true;
    // The data that the object represents.
    Ref<Object> data = {};
    // Of two objects on the same spot, the one with the higher order is drawn in front.
    int order = 0;
    std::string layout = {};
};

class GridObject : public GameSpriteContainer {
public:
    explicit GridObject(const GridObjectOptions& options = {});

    // Once only.
    void setGrid(Grid* grid);
    Grid* grid() const;

    // The tile that the object stands on or is stepping to; null without a grid.
    GridTile* tile() const;
    // Puts the object on a tile and ends any walk.
    void setTile(GridTile* tile);
    // The offset from the tile's standing point; without a tile, from the corner of the grid.
    void setOffset(Point offset);

    // Walks over these tiles, one after the other. A step under way is finished first.
    virtual void setPath(const std::vector<GridTile*>& path);
    const std::vector<GridTile*>& path() const { return _path; }
    // The end of the path; null during the last step.
    GridTile* getTargetTile() const { return _path.empty() ? nullptr : _path.back(); }
    // Stops after the current step. With the flag, listeners get the arrival at once, and again when the step ends.
    void clearPath(bool finish = true);
    bool moving() const { return _moving; }

    // In pixels a second. The factor counts from the next step on.
    double getSpeed() const { return _speed * _speedMult; }
    double speedMult() const { return _speedMult; }
    void setSpeedMult(double factor) { _speedMult = factor; }

    // Overridden by subclasses that redraw themselves from their data.
    virtual void setData(const Ref<Object>& data) { _data = data; }
    const Ref<Object>& data() const { return _data; }
    int order() const { return _order; }

    // What the object looks like, below all else that it holds. A clip begins with "idle".
    void setAsset(const Ref<Asset>& asset, std::optional<Point> place = {});
    const Ref<Asset>& asset() const { return _asset; }
    // Faces right, or left for a negative value.
    void setFacing(double direction);
    // Does nothing if that animation is playing. One that does not loop is followed by "idle" or by the given one.
    void playAnimation(const std::string& label, bool loop = true, const std::string& endLabel = {});

    // Whether the object takes presses, and is lit up under the pointer.
    void setClickable(bool clickable);
    // Removes the highlight.
    void onMouseOut();

    // The origin, in pixels of the grid, whatever the object is a part of.
    Point gridPoint() const;
    // What the camera looks at when it follows the object.
    virtual Point getCameraPoint() const { return gridPoint(); }

    // Called whenever the object has come to rest.
    virtual void checkActions() {}

    void clear() override;
    void remove() override;

protected:
    void created() override;

private:
    Point getTargetPoint() const;
    void place();
    void startMovement();
    void startStep();
    void endStep();
    void stopStep();
    void onFrame();
    void tellPosition();
    void checkFootstep();
    void onAssetLoaded();
    void onMouseOver();

    Weak<Grid> _grid;
    GridTile* _tile;
    const double _speed;
    const int _order;
    Ref<Object> _data;
    Ref<Asset> _asset;
    Point _offset;
    std::vector<GridTile*> _path;
    double _speedMult = 1;
    int _footstep = 0;
    bool _moving = false;
};
