/*
 * Shows and switches the character's auto-pilot. The tile keeps no state of its own:
 * toggleAutoPilot() changes the character, whose AUTO_PILOT_CHANGE event brings update() to swap
 * the two clips.
 */
#include "ui/menu/MenuInterfaceAutoPilotTile.h"

#include "dalcs/CharacterDALC.h"
#include "hub/Features.h"
#include "model/character/Character.h"
#include "model/game/GameRequirement.h"
#include "model/language/LanguageLink.h"
#include "ui/tutorial/Tutorial.h"

void toggleAutoPilot() {
    // The requirement is asked for when switching on, not when switching off, so a running
    // auto-pilot can be stopped even if the requirement is not met.
    if (me().autoPilot() || checkGameRequirement(GameRequirement::TYPE_AUTO_PILOT))
        me().setAutoPilot(!me().autoPilot());
}

MenuInterfaceAutoPilotTile::MenuInterfaceAutoPilotTile()
    : MenuButton({.layout = "menu/MenuInterfaceAutoPilotTile",
                  .icon = "auto",
                  .text = lang::UI_AUTO_PILOT(),
                  .requirement = GameRequirement::TYPE_AUTO_PILOT}) {
    me().addEventListener(CharacterEvent::AUTO_PILOT_CHANGE, this, &MenuInterfaceAutoPilotTile::update);
}

void MenuInterfaceAutoPilotTile::update() {
    MenuButton::update();
    showNotice("enabledMC", me().autoPilot());
    showPart("disabledMC", !me().autoPilot());
}

void MenuInterfaceAutoPilotTile::doClick() {
    toggleAutoPilot();
    // Saved after the switch, so that the configuration holds the new state.
    CharacterDALC::doSaveConfig(me());
    if (me().autoPilot())
        validateTutorialState(Tutorial::AUTO_PILOT_BUTTON);
}

void MenuInterfaceAutoPilotTile::checkTutorial() {
    if (enabled() && !me().autoPilot())
        Tutorial::showStep(Tutorial::AUTO_PILOT_BUTTON, {.object = this, .arrow = Tutorial::RIGHT, .shadow = false});
}
