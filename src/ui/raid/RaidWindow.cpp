/*
 * Offers the unlocked raids in a carousel and opens the difficulties of the one that is summoned.
 * The carousel hands back only an id, with which the raid is looked up again.
 */
#include "ui/raid/RaidWindow.h"

#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/raid/RaidBook.h"
#include "model/utility/SaveState.h"
#include "ui/currency/CurrencyTile.h"
#include "ui/dialog/DialogManager.h"
#include "ui/promo/SummonCarousel.h"
#include "ui/raid/RaidDifficultyWindow.h"

RaidWindow::RaidWindow() : GameSpriteWindow("raid/RaidWindow") {
    std::vector<Ref<RaidRef>> raids = RaidBook::rows();
    // Works on a copy of the rows, so the book itself keeps its locked raids.
    std::erase_if(raids, [](const Ref<RaidRef>& raid) { return !raid->getUnlocked(); });
    const SummonCarousel::Options pages{.rows = {raids.begin(), raids.end()},
                                        .savedID = saveState().getRaidSelected(me().id()),
                                        .save = [](int id) { saveState().setRaidSelected(me().id(), id); },
                                        .summon = [this](int id) { summon(id); }};
    place("carousel", make<SummonCarousel>(pages));
    place("shards", make<CurrencyTile>(&me(), CurrencyRef::CURRENCY_SHARDS));
    listenForClose();
}

void RaidWindow::summon(int raidID) {
    // The id comes from a page that was built from RaidBook's own rows.
    DialogManager::showDialog(make<RaidDifficultyWindow>(*RaidBook::lookup(raidID)), {.parent = this});
}
