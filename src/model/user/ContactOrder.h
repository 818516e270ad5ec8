// The orders in which lists of players can stand.
#pragma once

#include "model/user/UserData.h"

// Those who are online first, then the most recently seen.
template <class Contact>
std::vector<Ref<Contact>> sortByLogin(std::vector<Ref<Contact>> contacts) {
    std::ranges::stable_sort(contacts, {}, [](const Ref<Contact>& contact) {
        return std::pair(!contact->online(), contact->characterData()->loginMilliseconds());
    });
    return contacts;
}

// Somebody who asks to become a friend, or to join the guild.
struct Requester {
    // The settings keep these numbers.
    enum Sort : int { SORT_LOGIN, SORT_LEVEL, SORT_STATS, SORT_POWER, SORT_STAMINA, SORT_AGILITY, SORT_NAME };
    // Every order descends, that of names too.
    static void sort(std::vector<Requester>& requesters, Sort order);

    Ref<CharacterData> profile;
    bool online = false;
};
