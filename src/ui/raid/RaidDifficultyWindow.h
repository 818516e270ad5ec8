// The difficulties of one raid. Choosing one leads to the team window, and from there into the raid.
#pragma once

#include "ui/zone/DifficultyWindow.h"

class RaidDifficultyRef;
class RaidRef;

class RaidDifficultyWindow : public DifficultyWindow {
public:
    explicit RaidDifficultyWindow(const RaidRef& raid);

private:
    void enter(const Ref<RaidDifficultyRef>& entry);
};
