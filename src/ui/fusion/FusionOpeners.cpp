/*
 * Opens the fusion window through showFeatureWindow(), as the feature Feature::FUSION.
 */
#include "ui/fusion/FusionOpeners.h"

#include "hub/Features.h"
#include "ui/fusion/FusionWindow.h"

void showFusionWindow(GameScreen* parent) {
    showFeatureWindow<FusionWindow>(Feature::FUSION, parent);
}
