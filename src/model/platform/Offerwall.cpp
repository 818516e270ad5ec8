/*
 * Asks the server about offer-wall credits and lets the character look for currency changes in its
 * reply.
 */
#include "model/platform/Offerwall.h"

#include "dalcs/CharacterDALC.h"
#include "model/character/Character.h"

void showOfferwall() {}

bool doCheckOfferwallCredits(bool force) {
    if (!loggedIn() || !force)
        return false;
    CharacterDALC::doCheckOfferwall()->then(&me(), [](const Message& reply) { me().checkCurrencyChanges(reply); });
    // True means that the request was sent, not that credits arrived.
    return true;
}
