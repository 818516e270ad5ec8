#include "ui/enchant/EnchantOpeners.h"

#include "ui/dialog/Dialogs.h"

void showEnchantsWindow(GameScreen*) {
    showNotYet();
}

void showEnchant(const Ref<EnchantData>&, bool) {
    showNotYet();
}

void showPlayerEnchants(const CharacterData&, GameScreen*) {
    showNotYet();
}
