/*
 * Fills a tile with the age, the opponent's name and the points of one battle. A press asks about
 * a replay or shows the opponent, depending on a switch in VariableBook that is read at each
 * press. The tile keeps its own copy of the battle, because the press comes long after the
 * constructor's reference was passed.
 */
#include "ui/pvp/PvPEventHistoryTile.h"

#include "dalcs/PvPDALC.h"
#include "model/date/ServerClock.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Numbers.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"

PvPEventHistoryTile::PvPEventHistoryTile(const EventHistoryData& battle)
    : ClickTile("pvp/PvPEventHistoryTile", 0.15),
      _battle(battle) {
    // Zero counts as a gain, so 0 points get a plus sign and the high colour.
    const bool gained = battle.points >= 0;
    // The difference is divided by 1000 before it is formatted: 90000 becomes 90. A battle without
    // a date leaves the field as the layout has it.
    if (battle.createDate)
        showText("timeTxt", Util::timeFormatClean(double((ServerClock::getDate() - *battle.createDate) / 1000)));
    showText("nameTxt", battle.parsedName());
    showText("pointsTxt", Util::colorString((gained ? "+" : "") + Util::numberFormat(battle.points),
                                            gained ? Util::COLOR_HIGH : Util::COLOR_LOW));
    addEventListener(Event::SELECT, this, &PvPEventHistoryTile::open);
}

// The replay comes as a push, like any battle.
void PvPEventHistoryTile::open() {
    if (!VariableBook::pvpEventHistoryReplay())
        return showPlayer(_battle.charID);
    confirm(this, lang::UI_REPLAY(), lang::UI_REPLAY_DESC(),
            [this] { ask(*this, PvPDALC::doEventReplay(_battle.id), {.disable = false}); });
}
