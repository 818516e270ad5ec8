/*
 * Reads the boarded familiars out of a server record once, in the constructor, and then answers
 * how many of a given familiar are boarded.
 */
#include "model/familiar/FamiliarStable.h"

#include "server/CharacterConstants.h"

using namespace ServerConstants;

FamiliarStableData::FamiliarStableData(const Message& message)
    : familiarRef(FamiliarBook::received(message.get(FAMILIAR_ID))),
      qty(message.get(FAMILIAR_QTY)) {}

FamiliarStable::FamiliarStable(const Message& record) {
    // An entry without an id, or whose familiar is unknown, is dropped, so stored references are
    // not null.
    for (const Message& entry : record.get(FAMILIARS))
        if (FamiliarStableData boarded(entry); entry.has(FAMILIAR_ID) && boarded.familiarRef)
            _familiars.push_back(std::move(boarded));
}

int FamiliarStable::getFamiliarQty(const FamiliarRef& familiar) const {
    for (const FamiliarStableData& boarded : _familiars)
        if (boarded.familiarRef == &familiar)
            return boarded.qty;
    // A familiar that is not boarded counts as 0.
    return 0;
}
