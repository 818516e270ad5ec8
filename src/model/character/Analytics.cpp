/*
 * Reads and changes counters that the save state keeps per character id. An Analytics object holds
 * just that id, so several objects for one character see the same values.
 */
#include "model/character/Analytics.h"

#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/utility/SaveState.h"

int Analytics::getValue(Counter id) const {
    const std::vector<int> values = saveState().getAnalytics(_charID);
    // The stored list may be shorter than the enum; a counter beyond its end reads as 0.
    return id >= 0 && id < std::ssize(values) ? values[id] : 0;
}

void Analytics::adjustValue(Counter id, std::int64_t change, bool update) {
    using Limits = std::numeric_limits<int>;
    if (change == 0)
        return;
    saveState().changeAnalytics(_charID, [&](std::vector<int>& values) {
        // Grows the list up to this counter but never shortens it: counter 6 needs 7 entries.
        values.resize(std::max<std::size_t>(values.size(), id + 1));
        // The sum is formed in 64 bits before it is clamped, so 2,147,483,600 plus 100 stops at
        // 2,147,483,647 and does not wrap.
        values[id] = int(std::clamp<std::int64_t>(values[id] + change, Limits::min(), Limits::max()));
    });
    if (update)
        FernwickAnalytics::updateCommonFields();
}

Analytics myAnalytics() {
    return Analytics(me().id());
}
