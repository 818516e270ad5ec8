/*
 * Names the window and the feature for the shared opener.
 */
#include "ui/raid/RaidOpeners.h"

#include "hub/Features.h"
#include "ui/raid/RaidWindow.h"

void showRaidWindow(GameScreen* parent) {
    showFeatureWindow<RaidWindow>(Feature::RAID, parent);
}
