/*
 * Offers the boards as choices and loads the chosen one, with the heading of the value column
 * taken from the board.
 */
#include "ui/leaderboard/LeaderboardWindow.h"

#include "dalcs/LeaderboardDALC.h"
#include "model/language/LanguageLink.h"
#include "model/leaderboard/LeaderboardBook.h"

namespace {

std::vector<Ref<BaseRef>> allBoards() {
    const std::vector<Ref<LeaderboardRef>> boards = LeaderboardBook::rows();
    return {boards.begin(), boards.end()};
}

}  // namespace

LeaderboardWindow::LeaderboardWindow()
    : RankingWindow("leaderboard/LeaderboardWindow", lang::UI_VIEW(), allBoards(), -1) {}

void LeaderboardWindow::showChoice() {
    const auto* board = static_cast<const LeaderboardRef*>(choice());
    if (!board)
        return;
    showText("valueHeadTxt", board->value);
    load(LeaderboardDALC::doGetList(board->id), [this](const Message& reply) {
        // A reply for a board that is no longer chosen is dropped, so it cannot replace the rows
        // of the new one.
        if (isChosen(reply.get(wire::LEADERBOARD_ID)))
            showRows(LeaderboardData::listFromMessage(reply));
    });
}
