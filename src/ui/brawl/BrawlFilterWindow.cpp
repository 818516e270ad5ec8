#include "ui/brawl/BrawlFilterWindow.h"

#include "model/character/Character.h"
#include "model/utility/SaveState.h"
#include "ui/brawl/BrawlDropdown.h"
#include "ui/brawl/BrawlWindow.h"
#include "ui/dialog/DialogManager.h"

BrawlFilterWindow::BrawlFilterWindow() : GameSpriteWindow("brawl/BrawlFilterWindow") {
    // The first brawl and its first tier supply the options, whichever brawl and tier are chosen.
    const Ref<BrawlRef> first = BrawlBook::getFirstBrawl();
    const BrawlTierRef* tier = first && !first->tiers.empty() ? &first->tiers.front() : nullptr;
    const SaveState& saved = saveState();
    const int id = me().id();
    constexpr auto OFFER = BrawlDropdown::ALL_AND_ROWS;
    _brawl = &place("brawl", BrawlDropdown::ofBrawls(saved.getBrawlFilter(id), OFFER));
    _tier = &place("tier", BrawlDropdown::ofTiers(first.get(), saved.getBrawlTierFilter(id), OFFER));
    _difficulty = &place("difficulty", BrawlDropdown::ofDifficulties(tier, saved.getBrawlDifficultyFilter(id), OFFER));
    for (BrawlDropdown* dropdown : {_brawl, _tier, _difficulty})
        dropdown->addEventListener(Event::CHANGE, this, &BrawlFilterWindow::save);
    onPress("closeBtn", &BrawlFilterWindow::close);
    listenForBack(this, &BrawlFilterWindow::close);
}

void BrawlFilterWindow::save() {
    _changed = true;
    saveState().setBrawlFilter(me().id(), _brawl->chosenID());
    saveState().setBrawlTierFilter(me().id(), _tier->chosenID());
    saveState().setBrawlDifficultyFilter(me().id(), _difficulty->chosenID());
}

void BrawlFilterWindow::close() {
    if (BrawlWindow* search = DialogManager::find<BrawlWindow>(); search && _changed)
        search->doSearch();
    scrollOut();
}
