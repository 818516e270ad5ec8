#include "hub/CheckChain.h"

#include <algorithm>

#include "hub/Scenes.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// The most urgent first. Each returns whether it has opened something.
constexpr bool (*CHECKS[])() = {
    checkCharacter,
};

}  // namespace

CheckChain::CheckChain() {
    DialogManager::DISPATCHER().on(Event::CHANGE, this, checkTutorial);
}

bool checkTutorial() {
    if (!scenes() || DialogManager::hasPopup() || Tutorial::hasPopup())
        return false;
    DialogManager::updateRestrictions();
    return std::ranges::any_of(CHECKS, [](auto check) { return check(); });
}
