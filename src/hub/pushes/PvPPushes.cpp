/*
 * Turns the two duel pushes into notices, each with a type of its own, so that withdrawing one
 * challenge leaves the other's notice in place. A challenge from another player is also declined
 * at once if the player is busy or does not meet the PvP requirement.
 */
#include "dalcs/PvPDALC.h"
#include "hub/Activity.h"
#include "hub/pushes/Pushes.h"
#include "model/character/CharacterData.h"
#include "model/utility/Markup.h"
#include "model/variable/VariableBook.h"
#include "ui/duel/DuelActions.h"
#include "ui/notification/GameNotification.h"

namespace {

// A push without a player withdraws the challenge. Returns the player, or null.
Ref<CharacterData> showChallenge(Notice::Type type, const Message& push) {
    Ref<CharacterData> opponent = CharacterData::fromMessage(push);
    if (opponent)
        notifications().addToQueue({type, opponent->charID, Util::verbatim(opponent->name)});
    else
        notifications().removeNotificationType(type);
    return opponent;
}

void onDuelTarget(const Message& push) {
    showChallenge(Notice::TYPE_PVP_DUEL_TARGET, push);
}

void onDuelSource(const Message& push) {
    // Null after a withdrawal, when there is nothing to decline. The notice is queued before the
    // test below, so it is also queued for a challenge declined here.
    const Ref<CharacterData> challenger = showChallenge(Notice::TYPE_PVP_DUEL_SOURCE, push);
    if (challenger && (activity() != Activity::FREE || !VariableBook::gameRequirementMet(GameRequirement::TYPE_PVP)))
        doDuelDecline(challenger->charID, false);
}

}  // namespace

PvPPushes::PvPPushes() {
    PvPDALC::on(PvPDALC::DUEL_TARGET, this, onDuelTarget);
    PvPDALC::on(PvPDALC::DUEL_SOURCE, this, onDuelSource);
}
