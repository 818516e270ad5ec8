/*
 * Fills one row of the mute log and colours the duration by its rank in the table of durations,
 * not by its seconds.
 */
#include "ui/chat/ChatMuteLogTile.h"

#include "model/utility/Markup.h"
#include "model/utility/Times.h"
#include "model/variable/VariableBook.h"
#include "ui/display/DisplayColor.h"

ChatMuteLogTile::ChatMuteLogTile(const ChatMuteLogData& mute) : ClickTile("chat/ChatMuteLogTile", 0.15) {
    // Five durations make 4 steps, so index 2 is halfway. At least 1, as a single duration would
    // divide by zero.
    const double steps = std::max<double>(1, std::ssize(VariableBook::chatMuteSeconds()) - 1);
    const Color severity =
        Util::interpolateColor(COLOR_MIN, COLOR_MAX, VariableBook::getChatMuteSecondsIndex(mute.duration) / steps);
    showText("dateTxt", mute.getDayText());
    showText("playerTxt", Util::verbatim(mute.characterName));
    showText("moderatorTxt", Util::verbatim(mute.moderatorName));
    showText("durationTxt", Util::colorString(Util::timeFormatShort(mute.duration), severity));
    showText("reasonTxt", VariableBook::getChatMuteReason(mute.reason));
}
