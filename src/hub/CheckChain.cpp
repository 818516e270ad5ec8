#include "hub/CheckChain.h"

#include <algorithm>

#include "hub/Project.h"
#include "hub/Scenes.h"
#include "model/character/Character.h"
#include "ui/character/CharacterCustomizeWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/instance/Instance.h"

void CheckChain::created() {
    DialogManager::DISPATCHER().addEventListener(Event::CHANGE, this, &CheckChain::run);
}

bool CheckChain::run() {
    // In the order of their weight.
    static constexpr bool (CheckChain::*CHECKS[])() = {&CheckChain::checkCharacter};
    if (!_hub.scenes() || DialogManager::hasPopup())
        return false;
    DialogManager::updateRestrictions();
    return std::ranges::any_of(CHECKS, [this](auto check) { return (this->*check)(); });
}

// Whoever has no name yet, or may change his looks, does that in a room and nowhere else.
bool CheckChain::checkCharacter() {
    if (!_hub.scenes()->instance() || _hub.scenes()->current() != _hub.scenes()->instance() ||
        !_hub.character()->getForceCharacterCustomize())
        return false;
    DialogManager::showDialog(make<CharacterCustomizeWindow>());
    return true;
}
