/*
 * Opens the same window in two ways: with the player's own runes, which can be changed, or with
 * another player's, for which the constructor's default forbids changes.
 */
#include "ui/rune/RuneOpeners.h"

#include "hub/Features.h"
#include "model/character/Character.h"
#include "ui/rune/RunesWindow.h"

void showRunesWindow(GameScreen* parent) {
    showFeatureWindow<RunesWindow>(Feature::RUNES, parent, me().runes(), true);
}

void showPlayerRunes(const CharacterData& player, GameScreen* parent) {
    DialogManager::showDialog(make<RunesWindow>(player.runes),
                              {.parent = parent, .layer = DialogManager::getDialogLayer(parent)});
}
