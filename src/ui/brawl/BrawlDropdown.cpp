#include "ui/brawl/BrawlDropdown.h"

#include <ranges>

#include "model/language/LanguageLink.h"
#include "ui/display/DisplayColor.h"

BrawlDropdown::Options::Options(Offer offer) {
    if (offer == ALL_AND_ROWS)
        add(ANY, {lang::UI_ALL()});
}

void BrawlDropdown::Options::add(int id, DropdownObject object) {
    ids.push_back(id);
    objects.push_back(std::move(object));
}

Ref<BrawlDropdown> BrawlDropdown::ofBrawls(int chosenID, Offer offer) {
    Options options(offer);
    const std::vector<Ref<BrawlRef>> brawls = BrawlBook::rows();
    for (const Ref<BrawlRef>& brawl : std::views::reverse(brawls))
        options.add(brawl->id, {brawl->name()});
    return make<BrawlDropdown>(lang::UI_BRAWL_SHORT(), options, chosenID);
}

Ref<BrawlDropdown> BrawlDropdown::ofTiers(const BrawlRef* brawl, int chosenID, Offer offer) {
    Options options(offer);
    if (brawl)
        for (const BrawlTierRef& tier : std::views::reverse(brawl->tiers))
            if (tier.requirementsMet())
                options.add(tier.id, {tier.name()});
    return make<BrawlDropdown>(lang::UI_TIER(), options, chosenID);
}

Ref<BrawlDropdown> BrawlDropdown::ofDifficulties(const BrawlTierRef* tier, int chosenID, Offer offer) {
    Options options(offer);
    if (tier)
        for (const auto& [position, difficulty] : tier->difficulties)
            options.add(position, {.label = difficulty->coloredName(), .modifiers = difficulty->modifiers});
    return make<BrawlDropdown>(lang::UI_DIFFICULTY(), options, chosenID);
}

BrawlDropdown::BrawlDropdown(const std::string& name, const Options& options, int chosenID)
    : Dropdown(name, options.objects),
      _ids(options.ids) {
    if (const auto chosen = std::ranges::find(_ids, chosenID); chosen != _ids.end())
        setSelectedIndex(int(chosen - _ids.begin()));
    if (_ids.empty())
        Util::disableObject(this);
}
