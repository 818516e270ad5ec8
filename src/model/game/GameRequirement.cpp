/*
 * Decides whether the player meets a requirement and words the first thing that is lacking.
 * findLack checks level, item count, completed zone and unlocked zone in that order and stops at
 * the first failure. getRequirementsText may swap that text for the row's own message, and an
 * empty text is what requirementsMet takes as met. Nothing is stored between calls, so each answer
 * reflects the current player.
 */
#include "model/game/GameRequirement.h"

#include "model/book/TypeNames.h"
#include "model/character/LoggedInPlayer.h"
#include "model/dialog/DialogBook.h"
#include "model/item/ItemRef.h"
#include "model/language/Language.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/zone/ZoneBook.h"

namespace {

constexpr TypeName REQUIREMENT_NAMES[] = {
#define REQUIREMENT(NUMBER, NAME, WORD) {WORD, NUMBER},
#include "model/game/GameRequirements.inc"
#undef REQUIREMENT
};

}  // namespace

// The words for the type and the item type are turned into numbers here, while zone and node ids
// stay plain numbers until findLack looks them up.
GameRequirement::GameRequirement(const XMLReader& requirement)
    : type(getType(requirement["type"].written)),
      hide(requirement["hide"].flagWord(false)),
      _levelReq(requirement["levelReq"].integer()),
      _itemReqQty(requirement["itemReqQty"].integer()),
      _itemReqType(ItemRef::getItemType(requirement["itemReqType"].written)),
      _zoneCompleteReq(requirement["zoneCompleteReq"].integer()),
      _zoneCompleteNodeReq(requirement["zoneCompleteNodeReq"].integer()),
      _zoneUnlockReq(requirement["zoneUnlockReq"].integer()),
      _zoneUnlockNodeReq(requirement["zoneUnlockNodeReq"].integer()),
      _message(requirement["message"].text()),
      _dialogLocked(requirement["dialogLocked"].text()) {}

int GameRequirement::getType(std::string_view name) {
    return typeNumber(REQUIREMENT_NAMES, name);
}

std::string GameRequirement::getRequirementsText() const {
    const std::string lack = findLack();
    // The row's message only replaces a text that is there. Returned for a met requirement, it
    // would make requirementsMet false.
    return lack.empty() || _message.empty() ? lack : Language::getString(_message);
}

std::string GameRequirement::findLack() const {
    const LoggedInPlayer* player = LoggedInPlayer::current();
    // Without a player nothing can be checked, so every requirement counts as unmet, even one that
    // asks for nothing.
    if (!player)
        return lang::ERROR_REQUIREMENT_LOGIN();
    // Reaching the level is enough: with 10 required, level 9 stops here and level 10 goes on.
    if (player->level() < _levelReq)
        return lang::ERROR_REQUIREMENT_LEVEL({Util::numberFormat(_levelReq)});
    // The quantity matters only with an item type above 0. With 3 required, 2 fail and 3 pass.
    if (_itemReqType > 0 && player->getItemTypeQty(_itemReqType) < _itemReqQty)
        return lang::ERROR_REQUIREMENT_ITEM_TYPE(
            {Util::numberFormat(_itemReqQty), ItemRef::getItemNamePlural(_itemReqType)});

    // A requirement on an unknown zone or node counts as met.
    if (const Ref<ZoneRef> zone = ZoneBook::lookup(_zoneCompleteReq)) {
        if (!player->zoneIsCompleted(zone->id))
            return lang::ERROR_REQUIREMENT_COMPLETE({zone->name()});
        // The node is looked up inside its zone, so a node id has no effect unless the zone is
        // known too. The zone itself must already be completed to get here.
        const Ref<ZoneNodeRef> node = zone->getNodeRef(_zoneCompleteNodeReq);
        if (node && !player->nodeIsCompleted(zone->id, node->id))
            return lang::ERROR_REQUIREMENT_COMPLETE({node->name()});
    }
    // Tested after completion, so a player who lacks both is told about the completion first.
    if (const Ref<ZoneRef> zone = ZoneBook::lookup(_zoneUnlockReq)) {
        if (!player->zoneIsUnlocked(zone->id))
            return lang::ERROR_REQUIREMENT_UNLOCK({zone->name()});
        // A completed node that cannot be entered again no longer counts as unlocked.
        const Ref<ZoneNodeRef> node = zone->getNodeRef(_zoneUnlockNodeReq);
        // Either state is enough, so a finished node still satisfies the requirement.
        if (node && !player->nodeIsUnlocked(zone->id, node->id) && !player->nodeIsCompleted(zone->id, node->id))
            return lang::ERROR_REQUIREMENT_UNLOCK({node->name()});
    }
    return {};
}

// This does not test whether the requirement is met; the caller has to know that the feature is
// locked.
Ref<DialogRef> GameRequirement::getDialogLocked() const {
    return _dialogLocked.empty() ? nullptr : DialogBook::lookup(_dialogLocked);
}
