/*
 * Sorts rows of requesters in place for the chosen order. Each requester gives one key, a UTF-16
 * name or a tuple of numbers, and the shared stable sort compares the keys with std::greater, so
 * larger values come first and full ties keep their earlier order.
 */
#include "model/user/ContactOrder.h"

#include <limits>

#include "runtime/text/Utf.h"

namespace {

// Total stats and then the level decide between equal values.
std::tuple<double, double, int> sortKeyOf(const Requester& requester, Requester::Sort order) {
    const CharacterData& player = *requester.profile;
    const CharacterStats totals = player.getTotalStats();
    const double total = double(totals.power) + totals.stamina + totals.agility;
    // The age is negated because the order descends: seen 1000 ms ago gives -1000, which stands
    // before -5000.
    const double login = requester.online ? std::numeric_limits<double>::max() : -player.loginMilliseconds();
    const double values[] = {login,
                             double(player.level),
                             total,
                             double(player.stats.power),
                             double(player.stats.stamina),
                             double(player.stats.agility)};
    // The enum's number is the index, so `values` must keep the order of Sort. SORT_NAME has no
    // entry here and must not reach this line.
    return {values[order], total, player.level};
}

}  // namespace

void Requester::sort(std::vector<Requester>& requesters, Sort order) {
    if (order == SORT_NAME)
        sortByFixedKeys(requesters, std::greater(), [](const Requester& each) { return toUtf16(each.profile->name); });
    else
        sortByFixedKeys(requesters, std::greater(), [order](const Requester& each) { return sortKeyOf(each, order); });
}
