// An object on a grid that can show an exclamation mark: at an encounter in a dungeon, or when a fish bites.
#pragma once

#include "ui/grid/GridObject.h"

class GridFigure : public GridObject {
public:
    // The layout has the mark, as "exclamationIcon".
    explicit GridFigure(const GridObjectOptions& options);

    // The mark pops up above the figure and fades by itself; false takes it away at once.
    void setExclamation(bool enabled);

private:
    DisplayObject& exclamationIcon = part<DisplayObject>("exclamationIcon");
};
