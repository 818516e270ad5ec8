/*
 * Adds the guild's side to an event's window: its standing, leaderboards and rewards. The guild's
 * rank and points come with the same statistics as the player's, so showStats extends the base
 * method and sends no request of its own.
 */
#include "ui/event/GuildEventWindow.h"

#include "dalcs/LeaderboardDALC.h"
#include "hub/Activity.h"
#include "model/language/ErrorMessage.h"
#include "server/ErrorCode.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/event/EventOpeners.h"
#include "ui/event/EventRewardsWindow.h"
#include "ui/event/Trophy.h"

// Only the one code becomes a question. For other codes the error is shown and `confirmed` is
// dropped.
void showGuildEntryRefusal(GameScreen& window, int errorCode, std::function<void()> confirmed) {
    if (errorCode == ErrorCode::ENTER_GUILD_EVENT_CONFIRM)
        confirm(&window, ErrorCode::getErrorMessage(errorCode), std::move(confirmed));
    else
        showErrorCode(errorCode);
}

GuildEventWindow::GuildEventWindow(const EventDescription& description, const WindowOptions& options)
    : EventWindow(description, options) {
    const int type = description.type;
    onPress("guildRanksBtn", [=, this] { showEventRanks(*this, type, LeaderboardDALC::TYPE_GUILDS); });
    onPress(guildBG, [=, this] { showEventRanks(*this, type, LeaderboardDALC::TYPE_GUILD_MEMBERS); });
    onPress("guildRewardsBtn", &GuildEventWindow::showGuildRewards);
    lightUp(guildBG);
}

void GuildEventWindow::showStats() {
    EventWindow::showStats();
    const int rank = stats().guildRank;
    showTrophy(guildBG.part<Clip>("guildTrophy"), rank);
    // The rank is both the condition and the value. At rank 0 both texts read "-", even if the
    // guild has 40 points.
    showText(guildBG.part<DisplayObject>("guildRankTxt"), standingText(rank, rank));
    showText(guildBG.part<DisplayObject>("guildPointsTxt"), standingText(rank, stats().guildPoints));
}

bool GuildEventWindow::allowEnter() const {
    // The second check runs only if the first has passed, so a player who cannot pay is not
    // refused twice.
    return EventWindow::allowEnter() && checkOutOfAction();
}

void GuildEventWindow::showGuildRewards() {
    const EventRewardsOptions options{.rank = stats().guildRank, .points = stats().guildPoints, .alternate = true};
    DialogManager::showDialog(make<EventRewardsWindow>(description.type, options), {.parent = this});
}
