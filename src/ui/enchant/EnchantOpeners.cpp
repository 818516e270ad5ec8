/*
 * Opens the enchant dialogs for callers elsewhere. The player's own list goes through the feature
 * window, while another character's list is shown directly, built from that character's enchants.
 */
#include "ui/enchant/EnchantOpeners.h"

#include "hub/Features.h"
#include "model/character/Character.h"
#include "ui/enchant/EnchantSelectWindow.h"
#include "ui/enchant/EnchantWindow.h"
#include "ui/enchant/EnchantsWindow.h"

void showEnchantsWindow(GameScreen* parent) {
    showFeatureWindow<EnchantsWindow>(Feature::ENCHANTS, parent, me().enchants, true);
}

void showEnchant(const Ref<EnchantData>& enchant, bool fromSelection) {
    // If no selection window is open, the lookup gives null and the enchant opens without a
    // parent.
    DialogManager::showDialog(make<EnchantWindow>(enchant),
                              {.parent = fromSelection ? DialogManager::find<EnchantSelectWindow>() : nullptr});
}

void showPlayerEnchants(const CharacterData& player, GameScreen* parent) {
    DialogManager::showDialog(make<EnchantsWindow>(player.enchants),
                              {.parent = parent, .layer = DialogManager::getDialogLayer(parent)});
}
