#include "ui/rune/RuneOpeners.h"

#include "ui/dialog/Dialogs.h"

void showRunesWindow(GameScreen*) {
    showNotYet();
}

void showPlayerRunes(const CharacterData&, GameScreen*) {
    showNotYet();
}
