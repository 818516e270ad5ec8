#include "hub/CheckChain.h"

#include <algorithm>

#include "Main.h"
#include "hub/DungeonReturn.h"
#include "hub/DungeonScenes.h"
#include "hub/EventLoot.h"
#include "hub/Hud.h"
#include "hub/Project.h"
#include "hub/Scenes.h"
#include "runtime/time/Timer.h"
#include "ui/brawl/BrawlActions.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/duel/DuelActions.h"
#include "ui/instance/ArrivalPopups.h"
#include "ui/instance/Instance.h"
#include "ui/payment/Deliveries.h"
#include "ui/payment/PaymentOpeners.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// Runs a check of the room while the room is the scene on the screen.
template <bool (ArrivalPopups::*CHECK)()>
bool checkRoom() {
    const Instance* room = scenes()->shownRoom();
    return room && (*room->popups.*CHECK)();
}

bool checkDungeonReturn() {
    return Main::PROJECT()->dungeonReturn().offer();
}

// Its window would stand between the player and his battle.
bool checkLootInRoom() {
    return scenes()->shownRoom() && checkEventLoot();
}

bool checkArrivedGoods() {
    return mine<Deliveries>().showArrived();
}

// The most urgent first. Each returns whether it has opened something.
constexpr bool (*CHECKS[])() = {
    checkPendingPurchases,
    checkArrivedGoods,
    checkCharacter,
    checkRoom<&ArrivalPopups::checkDuePopups>,
    checkDungeonReturn,
    checkKeptDuel,
    checkKeptBrawl,
    checkMenuTutorial,
    checkRoom<&ArrivalPopups::checkRest>,
    checkLootInRoom,
};

}  // namespace

CheckChain::CheckChain() {
    DialogManager::DISPATCHER().on(Event::CHANGE, this, runCheckChain);
}

bool runCheckChain() {
    if (!scenes() || !Main::PROJECT()->stage() || DialogManager::blocksGame() || Tutorial::hasPopup())
        return false;
    if (mine<CheckChain>().wait.running())
        return false;
    // The end of a run starts a pass of its own when the loot has been seen.
    if (mine<DungeonScenes>().ending())
        return false;
    DialogManager::updateRestrictions();
    return std::ranges::any_of(CHECKS, [](auto check) { return check(); });
}

Ref<Request> holdCheckChain(const Ref<Request>& claim) {
    CheckChain& chain = mine<CheckChain>();
    // The loading window, which ends the connection if no answer comes, may have gone with the scene.
    chain.wait.start([] {
        if (!DialogManager::isLoading())
            runCheckChain();
    });
    claim->then(&chain, [&chain](const Message&) {
        chain.wait.stop();
        Timers::after(0, &chain, runCheckChain);
    });
    return claim;
}
