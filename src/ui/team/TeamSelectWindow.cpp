/*
 * Filters the candidates once into rows and gathers their common stat ranges, then rebuilds the
 * list of tiles at each sort. A tile's SELECT ends in select(), which keeps the teammate and
 * passes the event on to the window's listeners.
 */
#include "ui/team/TeamSelectWindow.h"

#include "model/language/LanguageLink.h"
#include "model/utility/Label.h"
#include "ui/display/DisplayColor.h"
#include "ui/utility/ListView.h"

namespace {

constexpr double SORTED_BRIGHTNESS = 0.35;

constexpr struct {
    const char* button;
    int CharacterStats::*stat;
} SORT_BUTTONS[] = {
    {"powerBtn", &CharacterStats::power},
    {"staminaBtn", &CharacterStats::stamina},
    {"agilityBtn", &CharacterStats::agility},
};

}  // namespace

TeamSelectWindow::TeamSelectWindow(const Teammates& candidates, const Teammates& used, const TeamRules& rules)
    : GameSpriteWindow("team/TeamSelectWindow"),
      _rules(rules),
      list(placeList({.rowHeight = TeamSelectTile::PITCH, .empty = "ui_no_teammates"_text()})) {
    listenForClose();
    showText("sortTxt", Util::formatLabel(lang::UI_SORT()));
    for (const auto& sort : SORT_BUTTONS)
        onPress(sort.button, [this, stat = sort.stat] { sortBy(stat); });
    // Copies share one row, which appears while at least one is free: with three copies and two
    // used, 3 > 2 holds, with all three used it does not. The ranges must be complete before
    // sortBy() builds tiles from them.
    for (const TeammateData& mate : candidates)
        if (std::ranges::find(_rows, mate, &Row::teammate) == _rows.end() && mate.resolves() &&
            std::ranges::count(candidates, mate) > std::ranges::count(used, mate))
            _ranges.include(_rows.emplace_back(Row{mate, mate.stats(rules)}).stats);
    sortBy(nullptr);
}

void TeamSelectWindow::sortBy(int CharacterStats::*stat) {
    for (const auto& sort : SORT_BUTTONS)
        Util::adjustBrightness(&part<DisplayObject>(sort.button), sort.stat == stat ? SORTED_BRIGHTNESS : 0);
    // Pairs compare by the stat first and by the total on a tie. For null the first part is 0 in
    // every row, so the total decides, and full ties keep their former order.
    std::ranges::stable_sort(_rows, std::greater(), [stat](const Row& row) {
        return std::pair(stat ? row.stats.*stat : 0, row.stats.total());
    });
    list.setRows(_rows, [this](const Row& row) {
        auto tile = make<TeamSelectTile>(row.teammate, _rules, _ranges);
        tile->on(Event::SELECT, this, [this, mate = row.teammate] { select(mate); });
        return tile;
    });
}

void TeamSelectWindow::select(const TeammateData& teammate) {
    // Stored before the event, because listeners read selectedTeammate() while it runs.
    _selected = teammate;
    dispatchEvent(Event::SELECT);
    scrollOut();
}
