/*
 * Turns links into rarities in the order given; a link that is named twice yields its rarity
 * twice.
 */
#include "model/rarity/RarityBook.h"

std::vector<Ref<RarityRef>> RarityBook::lookupLinks(const std::vector<std::string>& links) {
    std::vector<Ref<RarityRef>> rarities;
    for (const std::string& link : links)
        if (Ref<RarityRef> rarity = lookup(link))
            rarities.push_back(rarity);
    return rarities;
}
