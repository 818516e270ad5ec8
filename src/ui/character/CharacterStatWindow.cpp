/*
 * Lets the player spend and take back points in a pending set, _added, which is laid over the
 * saved stats for display and sent only by save(). Pressing a button calls hold(), which makes one
 * change at once and repeats it ever faster through repeat() until release() drops the timer.
 * doStatChange() limits each change to what is available, and update() redraws numbers and
 * buttons. When the character's stats change, readState() clears the pending set.
 */
#include "ui/character/CharacterStatWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "runtime/display/Stage.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/Screen.h"
#include "ui/service/ServiceOpeners.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// In milliseconds.
constexpr double REPEAT_DELAY_MAX = 250, REPEAT_DELAY_MIN = 50, REPEAT_DELAY_CHANGE = 10;
constexpr int CONTROL_STEP = 10;

// The order of the rows is also the order in which checkTutorial() offers its hints.
const struct {
    Stat stat;
    // What the names of its parts begin with.
    std::string name;
    int tutorialStep;
} STAT_ROWS[] = {{STAT_POWER, "power", Tutorial::STAT_POWER},
                 {STAT_STAMINA, "stamina", Tutorial::STAT_STAMINA},
                 {STAT_AGILITY, "agility", Tutorial::STAT_AGILITY}};

std::string greenIfAny(const std::string& text, int number) {
    return Util::colorString(text, number > 0 ? Util::COLOR_HIGH : Util::COLOR_MEDIUM);
}

}  // namespace

CharacterStatWindow::CharacterStatWindow() : GameSpriteWindow("character/CharacterStatWindow") {
    for (const auto& row : STAT_ROWS)
        for (int direction : {1, -1})
            part<DisplayObject>(row.name + (direction > 0 ? "AddBtn" : "RemoveBtn"))
                .on(MouseEvent::DOWN, this, [=, this, stat = row.stat](const MouseEvent& event) {
                    // The sign carries the direction and the control key the size: a press on a
                    // remove button with control held asks for -10.
                    hold(stat, direction * (event.control ? CONTROL_STEP : 1));
                });
    // The release is never seen once the program has lost the focus or the window has gone.
    Screen::STAGE().addEventListener(MouseEvent::UP, this, &CharacterStatWindow::release);
    Screen::STAGE().addEventListener(Stage::DEACTIVATE, this, &CharacterStatWindow::release);
    addEventListener(Event::REMOVED_FROM_STAGE, this, &CharacterStatWindow::release);

    onPress("resetBtn", [this] {
        scrollOut();
        showStatResetService();
    });
    onPress("saveBtn", &CharacterStatWindow::save);
    onPress("closeBtn", &CharacterStatWindow::close);
    listenForBack(this, &CharacterStatWindow::close);
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &CharacterStatWindow::checkTutorial);
    me().addEventListener(CharacterEvent::STATS_CHANGE, this, &CharacterStatWindow::readState);
    me().addEventListener(CharacterEvent::POINTS_CHANGE, this, &CharacterStatWindow::update);
    readState();
}

// After a save the character's stats already contain the points that were pending. Keeping _added
// would count them twice.
void CharacterStatWindow::readState() {
    _added = {};
    update();
}

int CharacterStatWindow::pendingPoints() const {
    // This can fall below 0 for a moment, because applyStats() sets the points before the stats: 2
    // points left with 3 still in _added give -1.
    return me().points() - _added.total();
}

void CharacterStatWindow::update() {
    const int points = pendingPoints();
    const CharacterStats totals = me().getTotalStats();
    showText("pointsTxt", greenIfAny(Util::numberFormat(points), points));
    for (const auto& [stat, name, step] : STAT_ROWS) {
        // Both numbers shown for a stat include its pending points, so the player sees the result
        // before saving.
        const int base = me().stats()[stat] + _added[stat];
        showText(name + "Txt", Util::numberFormat(totals[stat] + _added[stat]));
        showText(name + "BaseTxt", greenIfAny("+" + Util::numberFormat(base), base));
        Util::setObjectEnabled(&part<DisplayObject>(name + "AddBtn"), points > 0);
        Util::setObjectEnabled(&part<DisplayObject>(name + "RemoveBtn"), _added[stat] > 0);
    }
    Util::setObjectEnabled(&part<DisplayObject>("saveBtn"), changed());
}

void CharacterStatWindow::hold(Stat stat, int step) {
    _heldStat = stat;
    _heldStep = step;
    // repeat() takes one change off before it starts the timer, so the extra one here makes the
    // first wait 250 ms. The next ones are 240, 230 and so on, down to 50.
    _delay = REPEAT_DELAY_MAX + REPEAT_DELAY_CHANGE;
    repeat();
}

void CharacterStatWindow::repeat() {
    doStatChange();
    _delay = std::max(REPEAT_DELAY_MIN, _delay - REPEAT_DELAY_CHANGE);
    // Each wait needs a timer of its own, as its length differs. The chain goes on only while
    // _timer holds one, which is why release() just empties it.
    _timer = make<Timer>(_delay, 1);
    _timer->addEventListener(Timer::TIMER_COMPLETE, this, &CharacterStatWindow::repeat);
    _timer->start();
}

void CharacterStatWindow::doStatChange() {
    // With 4 points free and 2 pending on this stat, a step of 10 becomes 4 and a step of -10
    // becomes -2. The max() keeps the upper bound from dropping below the lower one, which
    // std::clamp does not allow.
    const int count = std::clamp(_heldStep, -_added[_heldStat], std::max(0, pendingPoints()));
    if (count == 0)
        return;
    _added[_heldStat] += count;
    update();
    AudioManager::playSoundLink(count > 0 ? SoundRef::UPGRADE_STAT : SoundRef::BUTTON_CLICK);
}

void CharacterStatWindow::save() {
    // The request carries whole values, not differences: 10 saved and 3 pending points are sent as
    // 13, along with the points left over.
    CharacterStats stats = me().stats();
    stats += _added;
    ask(*this, CharacterDALC::doSaveStats(stats.power, stats.stamina, stats.agility, pendingPoints()),
        {.loading = lang::UI_SAVING(), .apply = applyStats, .show = [this](const Message&) {
             // While points are left, the window stays open for further spending.
             if (me().points() <= 0)
                 scrollOut();
         }});
}

void CharacterStatWindow::close() {
    if (changed())
        confirm(this, lang::UI_STATS_EXIT_CONFIRM(), [this] { scrollOut(); });
    else
        scrollOut();
}

void CharacterStatWindow::checkTutorial() {
    // The hints get this method as their func, so it may be called when the window is no longer on
    // the stage.
    if (Tutorial::hasPopup() || !stage())
        return;
    // The first hint that showStep() accepts ends the walk, so the icons are not all pointed at
    // together.
    for (const auto& row : STAT_ROWS)
        if (Tutorial::showStep(row.tutorialStep, {.object = &part<DisplayObject>(row.name + "Icon"),
                                                  .arrow = Tutorial::UP,
                                                  .button = true,
                                                  .glow = false,
                                                  .tween = true,
                                                  .owner = this,
                                                  .func = [this] { checkTutorial(); },
                                                  .save = false}))
            return;
    checkTutorialChanges();
}
