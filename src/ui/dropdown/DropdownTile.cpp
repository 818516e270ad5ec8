/*
 * Fills one row of the option list and passes presses on: the background chooses the option, the
 * extra button shows its bonuses.
 */
#include "ui/dropdown/DropdownTile.h"

#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/TextFields.h"
#include "ui/game/GameModifierListWindow.h"

DropdownTile::DropdownTile(int index, const DropdownObject& object, bool current)
    : GameSpriteContainer("dropdown/DropdownTile"),
      index(index),
      _object(object) {
    onPress(bg, &DropdownTile::select);
    onPress(modifiersBtn, &DropdownTile::showModifiers);
    // Presses go through the texts to the row.
    labelTxt.setMouseEnabled(false);
    descTxt.setMouseEnabled(false);
    bg.setChosen(current);
    // The present option takes no press, so choosing it again never reaches select().
    bg.setMouseEnabled(!current);
    if (!object.enabled)
        Util::disableObject(&bg);
}

void DropdownTile::loadAssets() {
    labelTxt.setHtmlText(_object.label);
    descTxt.setHtmlText(_object.desc);
    // Without a description the label gets the full height of the row. This comes before
    // resizeText, which has to work with the final height.
    if (_object.desc.empty())
        labelTxt.setHeight(bg.height());
    // The button shows only if there are bonuses, so showModifiers is not offered for an empty
    // list.
    modifiersBtn.setVisible(!_object.modifiers.empty());
    for (TextField* text : {&labelTxt, &descTxt})
        Util::resizeText(*text);
}

void DropdownTile::showModifiers() {
    DialogManager::showDialog(make<GameModifierListWindow>(_object.modifiers),
                              {.layer = DialogManager::getDialogLayer(this)});
}
