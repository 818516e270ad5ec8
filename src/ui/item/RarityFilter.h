// A drop-down over a collection: all of it, or one of the rarities that occur in it.
#pragma once

#include "model/item/ItemRef.h"
#include "ui/dropdown/Dropdown.h"

class RarityFilter : public Dropdown {
public:
    using Items = std::vector<Ref<ItemRef>>;

    explicit RarityFilter(Items items, bool colored = true);

    // The items of the chosen rarity, ascending by rarity and then by id.
    Items shown() const;
    // "3/10": how many of those the player has ever had.
    std::string getOwnedText() const;

private:
    Items _items;
    // By option; null for all.
    const std::vector<Ref<RarityRef>> _rarities;
};
