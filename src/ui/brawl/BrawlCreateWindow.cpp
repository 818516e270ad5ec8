#include "ui/brawl/BrawlCreateWindow.h"

#include "model/character/Character.h"
#include "model/currency/CurrencyRef.h"
#include "model/game/GameRequirement.h"
#include "model/utility/SaveState.h"
#include "model/variable/VariableBook.h"
#include "ui/brawl/BrawlCreateDifficultyWindow.h"
#include "ui/dialog/DialogManager.h"
#include "ui/promo/SummonCarousel.h"

BrawlCreateWindow::BrawlCreateWindow() : GameSpriteWindow("brawl/BrawlCreateWindow") {
    std::vector<Ref<BrawlRef>> brawls;
    if (VariableBook::gameRequirementMet(GameRequirement::TYPE_BRAWL))
        brawls = BrawlBook::rows();
    const SummonCarousel::Options pages{.rows = {brawls.begin(), brawls.end()},
                                        .savedID = saveState().getBrawlSelected(me().id()),
                                        .save = [](int id) { saveState().setBrawlSelected(me().id(), id); },
                                        .summon = [this](int id) { summon(id); }};
    place("carousel", make<SummonCarousel>(pages));
    listenForClose();
}

void BrawlCreateWindow::summon(int brawlID) {
    DialogManager::showDialog(make<BrawlCreateDifficultyWindow>(BrawlBook::lookup(brawlID)),
                              {.parent = this, .currencies = {CurrencyRef::CURRENCY_ENERGY}});
}
