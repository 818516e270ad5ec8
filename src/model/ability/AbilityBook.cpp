#include "model/ability/AbilityBook.h"

namespace {

std::unordered_map<std::string, Abilities> lists;

}  // namespace

void AbilityBook::init(const XMLReader& document) {
    Book::init(document);
    lists.clear();
    for (const XMLReader& list : document.children("abilities")) {
        Abilities& abilities = lists[list["link"].text()];
        abilities.clear();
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
