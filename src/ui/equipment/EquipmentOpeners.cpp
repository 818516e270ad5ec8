/*
 * Each function builds its window and hands it to DialogManager, so callers need not include the
 * window's header.
 */
#include "ui/equipment/EquipmentOpeners.h"

#include "model/equipment/EquipmentRef.h"
#include "ui/craft/CraftWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/equipment/CosmeticsWindow.h"
#include "ui/equipment/EquipmentUpgradeWindow.h"
#include "ui/equipment/EquipmentWindow.h"

void showEquipmentWindow(int slot, GameScreen* parent) {
    DialogManager::showDialog(make<EquipmentWindow>(slot), {.parent = parent});
}

void showCosmeticsWindow(const Ref<EquipmentRef>& piece) {
    DialogManager::showDialog(make<CosmeticsWindow>(piece));
}

void showEquipmentUpgradeWindow(const Ref<EquipmentRef>& piece, const std::vector<int>& currencies) {
    // If no craft window is open, find() returns null and the dialog simply gets no parent.
    DialogManager::showDialog(make<EquipmentUpgradeWindow>(piece),
                              {.parent = DialogManager::find<CraftWindow>(), .currencies = currencies});
}
