/*
 * Reads positions, abilities and named lists, and finds abilities by list, id or action. init()
 * depends on its order: an ability looks up its position when it is built, and a list looks up its
 * abilities by link.
 */
#include "model/ability/AbilityBook.h"

#include "model/ability/AbilityActionRef.h"
#include "model/ability/AbilityPositionRef.h"

namespace {

std::unordered_map<std::string, Abilities> lists;
Table<AbilityPositionRef, BY_POSITION> positions;
// By ability id, and one more that is the number of all actions.
std::vector<int> firstActionIDs{0};

}  // namespace

void AbilityBook::init(const XMLReader& document) {
    positions.read(document.children("position"));
    firstActionIDs = {0};
    // Adds the running total after each ability. For 2, 0 and 3 actions the table becomes 0, 2, 2,
    // 5: each ability's entry is its first action, and the last one is the total.
    _rows.read(document.children("ability"), [](const XMLReader& ability) {
        int next = firstActionIDs.back();
        for ([[maybe_unused]] const XMLReader& action : ability.children("action"))
            ++next;
        firstActionIDs.push_back(next);
    });
    lists.clear();
    for (const XMLReader& list : document.children("abilities")) {
        Abilities& abilities = lists[list["link"].text()];
        abilities.clear();
        // A link without an ability is left out, so these lists hold no null, unlike those of
        // lookupIDs().
        for (const std::string& link : list["links"].texts())
            if (Ref<AbilityRef> ability = lookupLink(link))
                abilities.push_back(ability);
    }
}

Abilities AbilityBook::lookupAbilities(const std::string& name) {
    const auto found = lists.find(name);
    if (found != lists.end())
        return found->second;
    if (!name.empty())
        warn("Unable to locate abilities '" + name + "'");
    return {};
}

Abilities AbilityBook::lookupIDs(const std::vector<int>& ids) {
    Abilities abilities;
    for (int id : ids)
        abilities.push_back(lookup(id));
    return abilities;
}

const AbilityActionRef* AbilityBook::lookupAction(int id) {
    // The ability is the entry before the first one beyond the id. With 0, 2, 2, 5, action 2
    // belongs to ability 2, past the empty ability 1; action 5 leads to ability 3, which does not
    // exist.
    const int abilityID = int(std::ranges::upper_bound(firstActionIDs, id) - firstActionIDs.begin()) - 1;
    const Ref<AbilityRef> ability = lookup(abilityID);
    return ability ? &ability->actions[id - firstActionIDs[abilityID]] : nullptr;
}

Ref<AbilityPositionRef> AbilityBook::lookupPositionLink(std::string_view link) {
    return positions.lookup(link);
}

int AbilityBook::getFirstActionID(int abilityID) {
    return abilityID >= 0 && abilityID < int(firstActionIDs.size()) ? firstActionIDs[abilityID] : 0;
}
