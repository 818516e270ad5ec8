// A party or an object on a dungeon's grid. It can show an exclamation mark when an encounter starts.
#pragma once

#include "ui/grid/GridObject.h"

class DungeonFigure : public GridObject {
public:
    // The layout has the mark, as "exclamationIcon".
    explicit DungeonFigure(const GridObjectOptions& options);

    // The mark pops up above the figure and fades by itself; false takes it away at once.
    void setExclamation(bool enabled);

private:
    DisplayObject& exclamationIcon = part<DisplayObject>("exclamationIcon");
};
