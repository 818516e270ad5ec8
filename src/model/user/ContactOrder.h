// The orders in which lists of players can stand.
#pragma once

#include "model/user/UserData.h"

// A stable sort that reads each key once. Login ages grow while a sort runs, and a sort must not see keys change.
template <class Row, class Compare, class KeyOf>
void sortByFixedKeys(std::vector<Row>& rows, Compare compare, KeyOf keyOf) {
    using Keyed = std::pair<std::invoke_result_t<KeyOf, const Row&>, Row>;
    std::vector<Keyed> keyed;
    for (const Row& row : rows)
        keyed.emplace_back(keyOf(row), row);
    std::ranges::stable_sort(keyed, compare, &Keyed::first);
    std::ranges::transform(keyed, rows.begin(), &Keyed::second);
}

// Puts the players who are online first, then the most recently seen.
template <class Contact>
std::vector<Ref<Contact>> sortByLogin(std::vector<Ref<Contact>> contacts) {
    sortByFixedKeys(contacts, std::less(), [](const Ref<Contact>& contact) {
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
