/*
 * Runs the cycle that ranking windows share: a choice empties the list, showChoice of the derived
 * class shows or requests data, and showRows fills the list and ends the loading state. A reply
 * can arrive after the choice has changed, and isChosen serves to tell such replies apart.
 */
#include "ui/leaderboard/RankingWindow.h"

#include "model/event/EventRef.h"
#include "model/language/LanguageLink.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/dropdown/RowDropdown.h"
#include "ui/leaderboard/LeaderboardTile.h"
#include "ui/utility/ListView.h"
#include "ui/utility/Spinner.h"

RankingWindow::RankingWindow(const std::string& layout, const std::string& title, std::vector<Ref<BaseRef>> choices,
                             int firstID)
    : GameSpriteWindow(layout),
      _choices(std::move(choices)),
      dropdown(place("placeholderDropdown", makeRowDropdown(title, _choices, firstID))),
      list(placeList({.rowHeight = LeaderboardTile::HEIGHT})) {
    dropdown.addEventListener(Event::CHANGE, this, &RankingWindow::onChoice);
    listenForClose();
}

RankingWindow::~RankingWindow() = default;

void RankingWindow::created() {
    GameSpriteWindow::created();
    // This calls the virtual showChoice, which would not reach the derived class from the
    // constructor.
    onChoice();
}

BaseRef* RankingWindow::choice() const {
    return _choices.empty() ? nullptr : _choices[dropdown.selectedIndex()].get();
}

bool RankingWindow::isChosen(int id) const {
    return choice() && choice()->id == id;
}

void RankingWindow::onChoice() {
    showRows({});
    showChoice();
}

void RankingWindow::load(const Ref<Request>& request, Request::Answered answered) {
    // The id is taken when the request starts, so the failure of an earlier choice does not end
    // the loading of the present one. A choice has to exist here.
    const auto failed = [this, id = choice()->id](int code) {
        if (!isChosen(id))
            return;
        setLoading(false);
        showErrorCode(code);
    };
    setLoading(true);
    // Success does not end the loading state here; `answered` has to call showRows for that.
    ask(*this, request, {.disable = false, .loading = std::nullopt, .show = std::move(answered), .failed = failed});
}

void RankingWindow::showRows(const LeaderboardDatas& rows, const EventRef* event) {
    setLoading(false);
    list.setRows(rows, [event](const LeaderboardData& row) {
        return make<LeaderboardTile>(row, event ? event->getShownValue(row.value) : row.value);
    });
    list.scrollToTop();
}

void RankingWindow::setLoading(bool loading) {
    // The text for an empty list is held back during loading, when it is not yet known whether
    // there are rows.
    list.setEmptyText(loading ? "" : lang::UI_NONE());
    showSpinner(loadingIcon, loading);
}
