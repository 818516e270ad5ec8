#include "hub/EventLoot.h"

#include "dalcs/FishingDALC.h"
#include "dalcs/GvEDALC.h"
#include "dalcs/GvGDALC.h"
#include "dalcs/PvPDALC.h"
#include "dalcs/RunDALC.h"
#include "hub/CheckChain.h"
#include "model/character/Character.h"
#include "model/event/EventRef.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/game/GameScreen.h"
#include "ui/item/ItemOpeners.h"

namespace {

struct LootClaim {
    int eventType;
    const int& (Character::*pendingID)() const;
    void (Character::*setPendingID)(int);
    Command<int> request;
    const char *economyType, *economyContext;

    EconomyReport report() const { return {economyType, economyContext, CURRENCY_TYPE_EARNED}; }
};

constexpr LootClaim LOOT_CLAIMS[] = {
    {EventRef::EVENT_TYPE_PVP, &Character::pvpEventLootID, &Character::setPvpEventLootID, PvPDALC::doEventLootItems,
     ECONOMY_TYPE_PVP_EVENT_REWARD, ECONOMY_CONTEXT_PVP_EVENT},
    {EventRef::EVENT_TYPE_RIFT, &Character::riftEventLootID, &Character::setRiftEventLootID, RiftDALC::doEventLootItems,
     ECONOMY_TYPE_RIFT_EVENT_REWARD, ECONOMY_CONTEXT_RIFT_EVENT},
    {EventRef::EVENT_TYPE_GAUNTLET, &Character::gauntletEventLootID, &Character::setGauntletEventLootID,
     GauntletDALC::doEventLootItems, ECONOMY_TYPE_GAUNTLET_EVENT_REWARD, ECONOMY_CONTEXT_GAUNTLET_EVENT},
    {EventRef::EVENT_TYPE_GVG, &Character::gvgEventLootID, &Character::setGvgEventLootID, GvGDALC::doEventLootItems,
     ECONOMY_TYPE_GVG_EVENT_REWARD, ECONOMY_CONTEXT_GVG_EVENT},
    {EventRef::EVENT_TYPE_INVASION, &Character::invasionEventLootID, &Character::setInvasionEventLootID,
     InvasionDALC::doEventLootItems, ECONOMY_TYPE_INVASION_EVENT_REWARD, ECONOMY_CONTEXT_INVASION_EVENT},
    {EventRef::EVENT_TYPE_FISHING, &Character::fishingEventLootID, &Character::setFishingEventLootID,
     FishingDALC::doEventLootItems, ECONOMY_TYPE_FISHING_EVENT_REWARD, ECONOMY_CONTEXT_FISHING_EVENT},
    {EventRef::EVENT_TYPE_GVE, &Character::gveEventLootID, &Character::setGveEventLootID, GvEDALC::doEventLootItems,
     ECONOMY_TYPE_GVE_EVENT_REWARD, ECONOMY_CONTEXT_GVE_EVENT},
};

// The reply names the next event of the type that has loot. A refusal ends the type's claims for this login.
void settleClaim(const LootClaim& claim, const Message& reply) {
    (me().*claim.setPendingID)(reply.has(wire::ERROR_CODE) ? -1 : reply.get(wire::EVENT_ID, -1));
}

void receiveLoot(const LootClaim& claim, const Message& reply) {
    if (!ItemData::listFromMessage(reply).empty())
        receiveItems(reply, {.name = EventRef::getEventTypeNameShort(claim.eventType), .report = claim.report()});
}

// The check chain must not ask again for what a window has claimed.
void receiveWindowLoot(const LootClaim& claim, int eventID, const Message& reply) {
    if ((me().*claim.pendingID)() == eventID)
        (me().*claim.setPendingID)(-1);
    if (ItemData::listFromMessage(reply).empty())
        showError(lang::ERROR_BLANK_EVENT_LOOT());
    else
        receiveItems(reply, {.report = claim.report()});
}

}  // namespace

bool checkEventLoot() {
    for (const LootClaim& claim : LOOT_CLAIMS) {
        const int eventID = (me().*claim.pendingID)();
        if (eventID < 0)
            continue;
        ask(me(), holdCheckChain(claim.request(eventID)),
            {.always = [&claim](const Message& reply) { settleClaim(claim, reply); },
             .apply = [&claim](const Message& reply) { receiveLoot(claim, reply); }});
        return true;
    }
    return false;
}

void claimEventLoot(GameScreen& window, int eventType, int eventID,
                    std::function<void(std::optional<int> nextID)> done) {
    const LootClaim& claim = *std::ranges::find(LOOT_CLAIMS, eventType, &LootClaim::eventType);
    ask(window, claim.request(eventID),
        {.apply = [&claim, eventID](const Message& reply) { receiveWindowLoot(claim, eventID, reply); },
         .show = [done](const Message& reply) { done(reply.get(wire::EVENT_ID, -1)); },
         .failed =
             [done](int errorCode) {
                 showErrorCode(errorCode);
                 done(std::nullopt);
             }});
}
