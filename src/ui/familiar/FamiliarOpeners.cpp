#include "ui/familiar/FamiliarOpeners.h"

#include "ui/dialog/Dialogs.h"

void showFamiliarsWindow() {
    showNotYet();
}

void showFamiliar(int) {
    showNotYet();
}

void showFamiliarStableWindow(GameScreen*) {
    showNotYet();
}

void showFamiliarWindow(const Ref<FamiliarRef>&, const std::vector<int>&) {
    showNotYet();
}
