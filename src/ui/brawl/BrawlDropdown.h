// A drop-down of brawls, tiers or difficulties, which knows the id behind each option.
#pragma once

#include "model/brawl/BrawlBook.h"
#include "ui/dropdown/Dropdown.h"

class BrawlDropdown : public Dropdown {
public:
    // The id of the option "All".
    static constexpr int ANY = -1;
    enum Offer { ROWS, ALL_AND_ROWS };

    struct Options {
        explicit Options(Offer offer);
        void add(int id, DropdownObject object);

        std::vector<int> ids;
        std::vector<DropdownObject> objects;
    };

    // Each shows the option with `chosenID`, or else its first one. A null row has nothing to offer.
    static Ref<BrawlDropdown> ofBrawls(int chosenID, Offer offer);
    // Only the tiers that are open to the player.
    static Ref<BrawlDropdown> ofTiers(const BrawlRef* brawl, int chosenID, Offer offer);
    static Ref<BrawlDropdown> ofDifficulties(const BrawlTierRef* tier, int chosenID, Offer offer);

    BrawlDropdown(const std::string& name, const Options& options, int chosenID);

    // ANY also when there are no options.
    int chosenID() const { return selectedIndex() < 0 ? ANY : _ids[selectedIndex()]; }

private:
    const std::vector<int> _ids;
};
