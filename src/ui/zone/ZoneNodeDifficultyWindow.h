// A completed node with several difficulties, side by side.
#pragma once

#include "model/zone/ZoneNodeRef.h"
#include "ui/zone/DifficultyWindow.h"

class ZoneNodeDifficultyWindow : public DifficultyWindow {
public:
    explicit ZoneNodeDifficultyWindow(const ZoneNodeRef& node);
};
