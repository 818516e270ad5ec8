/*
 * Mirrors the character in a portrait tile. Each kind of change has its own listener, so that
 * gaining experience does not rebuild the figure; a change of equipment refreshes both the marks
 * and the figure. The constructor fills in progress, name and figure once, while the marks get
 * their first look from update() when the button is made.
 */
#include "ui/menu/MenuInterfaceCharacterTile.h"

#include "model/character/Character.h"
#include "model/equipment/Equipment.h"
#include "model/equipment/EquipmentRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "model/utility/Saturated.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/utility/FillBar.h"

MenuInterfaceCharacterTile::MenuInterfaceCharacterTile()
    : MenuButton({.layout = "menu/MenuInterfaceCharacterTile", .action = [] { showCharacterWindow(); }}) {
    Sprite& portrait = part<Sprite>("portrait");
    // The placeholder lies inside the portrait. It is made a part of the tile itself before
    // updateFigure() asks for it by name.
    addPart(&portrait.part<DisplayObject>("placeholderAsset"));
    using Tile = MenuInterfaceCharacterTile;
    for (CharacterEvent::Type change : {CharacterEvent::EXP_CHANGE, CharacterEvent::LEVEL_CHANGE})
        me().addEventListener(change, this, &Tile::updateProgress);
    for (CharacterEvent::Type change :
         {CharacterEvent::POINTS_CHANGE, CharacterEvent::STATS_CHANGE, CharacterEvent::INVENTORY_CHANGE})
        me().addEventListener(change, this, &Tile::update);
    me().addEventListener(CharacterEvent::NAME_CHANGE, this, &Tile::updateName);
    me().addEventListener(CharacterEvent::APPEARANCE_CHANGE, this, &Tile::updateFigure);
    me().equipment->addEventListener(Event::CHANGE, this, &Tile::update);
    me().equipment->addEventListener(Event::CHANGE, this, &Tile::updateFigure);
    updateProgress();
    updateName();
    updateFigure();
}

void MenuInterfaceCharacterTile::update() {
    MenuButton::update();
    // Both marks are worked out anew here, which is why changes of points, stats, inventory and
    // equipment all lead to this method.
    showNotice("statsIcon", me().points() > 0);
    showNotice("upgradeIcon", bool(me().getUpgradeEquipment()));
}

void MenuInterfaceCharacterTile::updateProgress() {
    const int level = me().level();
    // The bar covers the current level alone. If the level starts at 1000 and the next at 1500,
    // then 1200 experience fills (1200 - 1000) / (1500 - 1000) = 0.4 of it. Adding 1.0 makes the
    // sum a double, so the highest int does not overflow before saturated() gets it.
    const double from = Character::getLevelExp(level), to = Character::getLevelExp(Util::saturated(level + 1.0));
    fillBar(part<Clip>("expBar"), (double(me().exp()) - from) / (to - from));
    showText("levelTxt", lang::UI_LEVEL() + " " + Util::numberFormat(level));
}

void MenuInterfaceCharacterTile::updateName() {
    showText("nameTxt", me().name().empty() ? lang::UI_PLAYER() : Util::verbatim(me().name()));
}

void MenuInterfaceCharacterTile::updateFigure() {
    // Makes a new display from the character's current data and freezes it, so the portrait is a
    // still picture.
    place("placeholderAsset", me().data->toCharacterDisplay()).convertToStillframe();
}
