/*
 * Shows a modifier's short description in a row and opens the long one in a dialog when the row is
 * selected. fillList() is the usual way in: it makes the tiles and stretches them to the list.
 */
#include "ui/game/GameModifierTile.h"

#include "model/language/LanguageLink.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/DialogWindow.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/TextFields.h"
#include "ui/utility/ListView.h"

GameModifierTile::GameModifierTile(const std::optional<GameModifier>& modifier, bool small)
    : ClickTile(small ? "game/GameModifierTileSmall" : "game/GameModifierTile", 0.15),
      _modifier(modifier) {
    descTxt.setHtmlText(modifier ? GameModifier::getTypeDescriptionShort(modifier->type, modifier->value) : "-");
    Util::resizeText(descTxt);
    addEventListener(Event::SELECT, this, &GameModifierTile::explain);
    // explain() reads _modifier without a check, so an empty row must not be selectable.
    if (!modifier)
        Util::disableObject(this);
}

void GameModifierTile::fillList(ListView& list, const GameModifiers& modifiers, bool small) {
    list.setEmptyText(lang::UI_NONE());
    // The width is read once, here; rows do not follow a later change of the list's width.
    list.setRows(modifiers, [small, width = list.width()](const GameModifier& modifier) {
        auto tile = make<GameModifierTile>(modifier, small);
        tile->setWidth(width);
        return tile;
    });
}

void GameModifierTile::setWidth(double width) {
    bg.setWidth(width);
    // Leaves the same margin on both sides: with the text at x 10, a width of 300 gives it 280.
    descTxt.setWidth(width - 2 * descTxt.x());
    Util::resizeText(descTxt);
}

void GameModifierTile::explain() {
    DialogManager::showDialog(
        make<DialogWindow>(DialogWindow::TYPE_OK, lang::UI_BONUS(),
                           GameModifier::getTypeDescriptionLong(_modifier->type, _modifier->value)),
        {.layer = DialogManager::getDialogLayer(this)});
}
