// Who may be in a team, and how strong. Each kind of content has rules of its own.
#pragma once

#include "model/rarity/RarityRef.h"

class ItemRef;
class Message;

struct TeamRules {
    // A row's own attributes are its rules.
    explicit TeamRules(const XMLReader& row);
    // The rules as they are sent; the familiar settings are left out.
    explicit TeamRules(const Message& message);
    void toMessage(Message& message) const;

    // Whether a team for the one suits the other. What familiars are worth does not matter.
    bool matches(const TeamRules& other) const;
    bool hasFamiliarAdded(int familiarID) const;
    double getFamiliarMult(const ItemRef& familiar) const;

    int slots;
    // How many of the slots make a group.
    int size;
    bool allowFamiliars, allowFriends, allowGuildmates;
    // Whether all players are made equally strong.
    bool statBalance;
    // How much stronger familiars of these rarities are; of all, when none is named.
    double familiarMult = 1;
    std::vector<Ref<RarityRef>> familiarRarities;
    // The ids of familiars that everybody may take along.
    std::vector<int> familiarsAdded;
};
