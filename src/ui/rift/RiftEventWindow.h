// The window of the rift event, whose entry leads into a dungeon.
#pragma once

#include "ui/event/RunEventWindow.h"

class RiftEventWindow : public RunEventWindow {
public:
    RiftEventWindow();
};
