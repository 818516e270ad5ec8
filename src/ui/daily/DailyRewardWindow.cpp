/*
 * Lists the days of the reward book, scrolls to today's and sends the claim. The button and the
 * back key both lead to claim(). A success updates the character, shows the received items and
 * lets the calendar leave with their window; a refusal goes to onRefused(), which opens the
 * ordinary way out.
 */
#include "ui/daily/DailyRewardWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/utility/Times.h"
#include "ui/daily/DailyRewardTile.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemListWindow.h"
#include "ui/item/ItemOpeners.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/ListView.h"

DailyRewardWindow::DailyRewardWindow() : GameSpriteWindow("daily/DailyRewardWindow") {
    const std::vector<Ref<DailyRewardRef>> days = DailyRewardBook::rows();
    ListView& list = placeList({.rowHeight = 126, .columnWidth = 108});
    list.setRows(days, make<DailyRewardTile, const Ref<DailyRewardRef>&>);
    // With rows in day order, the number of days behind is also the index of today's tile, counted
    // from 0: at dailyID() 4, four rows match, and tile 4 is day 5.
    list.scrollToTile(int(std::ranges::count_if(days, [](const auto& row) { return row->day <= me().dailyID(); })));
    onPress(claimBtn, &DailyRewardWindow::claim);
    closeBtn.setVisible(false);
    listenForBack(this, &DailyRewardWindow::claim);
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &DailyRewardWindow::checkTutorial);
}

void DailyRewardWindow::claim() {
    // ask() disables the window while the claim is out, so a second press or the back key sends no
    // second request.
    if (disabled())
        return;
    // This runs even if the calendar is gone, so it holds a weak reference and not `this`.
    const auto receive = [calendar = Weak<DailyRewardWindow>(this)](const Message& reply) {
        me().setDailyID(reply.get(wire::CHARACTER_DAILY_ID));
        me().setDailyDate(Util::parseDate(reply.get(wire::CHARACTER_DAILY_DATE)));
        ItemListWindow* items = receiveItems(
            reply, {.report = {{ECONOMY_TYPE_DAILY_LOGIN_REWARD, ECONOMY_CONTEXT_DAILY_LOGIN, CURRENCY_TYPE_EARNED}}});
        if (calendar)
            items->on(TweenEvent::SCROLL_OUT_START, calendar.get(), [calendar] { calendar->scrollOut(); });
    };
    ask(*this, CharacterDALC::doDailyReward(),
        {.apply = receive, .failed = [this](int errorCode) { onRefused(errorCode); }});
}

void DailyRewardWindow::onRefused(int errorCode) {
    showErrorCode(errorCode);
    closeBtn.setVisible(true);
    // Takes claim() off the back key before the usual closing is set up.
    clearBackListener();
    listenForClose();
}

void DailyRewardWindow::checkTutorial() {
    Tutorial::showStep(Tutorial::DAILY_REWARDS_BUTTON, {.object = &claimBtn, .arrow = Tutorial::DOWN});
}
