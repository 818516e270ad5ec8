/*
 * Keeps the window current by three separate paths: DAILY_QUEST_CHANGE rebuilds the whole list
 * through update(), a change of the adverts only rechecks the advert button, and a timer of one
 * second moves the countdown. The constructor calls updateTime() and update() once itself, since
 * the timer and the events only bring later changes. The tutorial waits until the window has slid
 * in.
 */
#include "ui/daily/DailyQuestsWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/character/Character.h"
#include "model/daily/DailyQuests.h"
#include "model/date/ServerClock.h"
#include "model/language/LanguageLink.h"
#include "model/platform/Adverts.h"
#include "model/platform/AppInfo.h"
#include "model/platform/Services.h"
#include "model/utility/CountText.h"
#include "model/utility/Label.h"
#include "model/utility/Numbers.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "runtime/time/Timer.h"
#include "ui/daily/DailyQuestTile.h"
#include "ui/dialog/Dialogs.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/utility/FillBar.h"
#include "ui/utility/ListView.h"

namespace {

// The advert works for the login, so that closing the window does not lose its quest, which comes with a push.
void watchAdForQuest() {
    watchAd(&mine<DailyQuests>(), {.completed = [](int) {
        CharacterDALC::doAdRewardToAddDailyQuest();
        showError(lang::HARROWFEN_AD_DAILYQUEST());
    }});
}

}  // namespace

DailyQuestsWindow::DailyQuestsWindow()
    : GameSpriteWindow("daily/DailyQuestsWindow"),
      list(placeList({.rowHeight = 72, .empty = "ui_no_quests"_text()})),
      _timer(make<Timer>(1000)) {
    showText("questsNameTxt", Util::formatLabel(lang::DAILY_QUEST_PLURAL_NAME()));
    onPress("helpBtn", &DailyQuestsWindow::showHelp);
    onPress("adBtn", watchAdForQuest);
    listenForClose();
    _timer->addEventListener(Timer::TIMER, this, &DailyQuestsWindow::updateTime);
    _timer->start();
    updateTime();

    // Marks the news as seen and tells whoever listens already. This window registers for the
    // event only afterwards, so its list is built once, by update() below, and not twice.
    mine<DailyQuests>().setUpdated(false);
    me().dispatchEvent(CharacterEvent::DAILY_QUEST_CHANGE);
    me().addEventListener(CharacterEvent::DAILY_QUEST_CHANGE, this, &DailyQuestsWindow::update);
    services().ads->addEventListener(Event::CHANGE, this, &DailyQuestsWindow::updateAdButton);
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &DailyQuestsWindow::checkTutorial);
    update();
}

DailyQuestsWindow::~DailyQuestsWindow() = default;

void DailyQuestsWindow::update() {
    DailyQuests::List quests = mine<DailyQuests>().quests();
    // Descending by percentage, then rarity id, then quest id: a quest at 100 stands before one at
    // 60, and of two at 60 the one with the higher rarity id comes first.
    std::ranges::sort(quests, std::greater(), [](const DailyQuestData& quest) {
        return std::tuple(quest.percentage(), quest.questRef->rarityRef->id, quest.id());
    });
    list.setRows(quests, make<DailyQuestTile, const DailyQuestData&>);
    list.scrollToTop();
    showText("questsTxt", formatCount(double(quests.size()), VariableBook::dailyQuestLimit()));
    // Must follow setRows(), because it compares list.count() with the limit.
    updateAdButton();
}

void DailyQuestsWindow::updateAdButton() {
    showPart("adBtn", AppInfo::adsAvailable() && list.count() < VariableBook::dailyQuestLimit());
}

void DailyQuestsWindow::updateTime() {
    // One reading serves both: with six hours left, 21,600,000 ms, the bar gets 0.25 and the text
    // gets 21,600 seconds.
    const double remaining = double(ServerClock::getMillisecondsTillDayEnds());
    fillBar(part<Clip>("timeBar"), remaining / Util::DAY_MILLISECONDS);
    showText("timeTxt", Util::timeFormatClean(remaining / 1000));
}

void DailyQuestsWindow::showHelp() {
    inform(lang::DAILY_QUEST_PLURAL_NAME(),
           lang::DAILY_QUEST_HELP_DESC({Util::numberFormat(VariableBook::dailyQuestGain()),
                                        Util::numberFormat(VariableBook::dailyQuestLimit())},
                                       true));
}

void DailyQuestsWindow::checkTutorial() {
    // showStep() is asked only for tiles whose quest is finished and not yet looted. The first
    // true ends the search, so the step is not offered to a second tile.
    for (DailyQuestTile* tile : list.madeTiles<DailyQuestTile>())
        if (tile->questData.completed && !tile->questData.looted &&
            Tutorial::showStep(Tutorial::DAILY_QUEST_LOOT, {.object = &tile->lootBtn, .arrow = Tutorial::DOWN}))
            return;
}
