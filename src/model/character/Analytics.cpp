#include "model/character/Analytics.h"

#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/utility/SaveState.h"

int Analytics::getValue(Counter id) const {
    const std::vector<int> values = saveState().getAnalytics(_charID);
    return id >= 0 && id < std::ssize(values) ? values[id] : 0;
}

void Analytics::setValue(Counter id, int value, bool update) {
    std::vector<int> values = saveState().getAnalytics(_charID);
    if (id >= std::ssize(values))
        values.resize(id + 1);
    values[id] = value;
    saveState().setAnalytics(_charID, values);
    if (update)
        FernwickAnalytics::updateCommonFields();
}

void Analytics::adjustValue(Counter id, std::int64_t change, bool update) {
    using Limits = std::numeric_limits<int>;
    if (change != 0)
        setValue(id, int(std::clamp<std::int64_t>(getValue(id) + change, Limits::min(), Limits::max())), update);
}

Analytics myAnalytics() {
    return Analytics(me().id());
}
