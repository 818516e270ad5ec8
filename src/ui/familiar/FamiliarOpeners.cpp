/*
 * Puts the familiar windows on screen from plain functions. The list and the stable go through the
 * feature opener, while a single familiar is shown directly, either found by its id or handed in.
 */
#include "ui/familiar/FamiliarOpeners.h"

#include "hub/Features.h"
#include "model/character/Character.h"
#include "ui/familiar/FamiliarStableWindow.h"
#include "ui/familiar/FamiliarWindow.h"
#include "ui/familiar/FamiliarsWindow.h"

void showFamiliarsWindow() {
    showFeatureWindow<FamiliarsWindow>(Feature::FAMILIARS, nullptr);
}

void showFamiliar(int familiarID) {
    if (const Ref<FamiliarRef> familiar = FamiliarBook::lookup(familiarID))
        DialogManager::showDialog(make<FamiliarWindow>(familiar));
}

void showFamiliarStableWindow(GameScreen* parent) {
    // The last argument makes the stable changeable, which is right here because it is the
    // player's own.
    showFeatureWindow<FamiliarStableWindow>(Feature::FAMILIAR_STABLE, parent, me().familiarStable(), true);
}

void showFamiliarWindow(const Ref<FamiliarRef>& familiar, const std::vector<int>& currencies) {
    // A collection that has already stepped aside, as for the fusions, must not come back over them.
    FamiliarsWindow* collection = DialogManager::find<FamiliarsWindow>();
    // With no list open, or one scrolling out, the window gets no parent.
    DialogManager::showDialog(
        make<FamiliarWindow>(familiar),
        {.parent = collection && !collection->scrollingOut() ? collection : nullptr, .currencies = currencies});
}
