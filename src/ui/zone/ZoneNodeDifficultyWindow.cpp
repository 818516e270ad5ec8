#include "ui/zone/ZoneNodeDifficultyWindow.h"

#include "model/currency/CurrencyRef.h"
#include "ui/zone/ZoneNodeDifficultyTile.h"
#include "ui/zone/ZoneOpeners.h"

ZoneNodeDifficultyWindow::ZoneNodeDifficultyWindow(const ZoneNodeRef& node)
    : DifficultyWindow("zone/DifficultyWindow", node.name(), CurrencyRef::CURRENCY_ENERGY) {
    std::vector<Ref<DifficultyTile>> tiles;
    for (const auto& [difficulty, entry] : node.difficulties) {
        tiles.push_back(make<ZoneNodeDifficultyTile>(*entry, difficulty == node.lastDifficulty()));
        tiles.back()->on(Event::SELECT, this, [this, chosen = entry] { enterZoneNode(chosen, *this); });
    }
    showTiles(tiles);
}
