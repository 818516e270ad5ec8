#include "ui/fusion/FusionOpeners.h"

#include "ui/dialog/Dialogs.h"

void showFusionWindow(GameScreen*) {
    showNotYet();
}
