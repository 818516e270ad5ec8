// The grades, from the lowest to the highest. A grade's place is its id, under which the player's choices are saved.
#pragma once

#include "model/book/Book.h"
#include "model/rarity/RarityRef.h"

class RarityBook : public Book<RarityRef, BY_LINK, "rarity"> {
public:
    // Skips unknown links.
    static std::vector<Ref<RarityRef>> lookupLinks(const std::vector<std::string>& links);
};
