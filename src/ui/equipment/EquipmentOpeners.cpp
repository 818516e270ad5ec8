#include "ui/equipment/EquipmentOpeners.h"

#include "ui/dialog/Dialogs.h"

void showEquipmentWindow(int, GameScreen*) {
    showNotYet();
}

void showCosmeticsWindow(const Ref<EquipmentRef>&) {
    showNotYet();
}

void showEquipmentUpgradeWindow(const Ref<EquipmentRef>&, const std::vector<int>&) {
    showNotYet();
}
