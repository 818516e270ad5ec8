/*
 * Fills a row of the opponents' list with face, name, stats and stakes, and passes a press of its
 * button on as an event.
 */
#include "ui/event/EventTargetTile.h"

#include "model/utility/Numbers.h"

namespace {

// Adds a plus to gains only: 25 gives "+25", 0 gives "0".
std::string stakeText(int points) {
    return (points > 0 ? "+" : "") + Util::numberFormat(points);
}

}  // namespace

EventTargetTile::EventTargetTile(const EventTargetData& target, const std::string& columns)
    : ContactTile("event/EventTargetTile", 0.15),
      charID(target.characterData->charID) {
    gotoAndStop(columns);
    showFace(*target.characterData);
    showText("nameTxt", target.characterData->parsedName());
    showText("statsTxt", Util::numberFormat(target.stats));
    showText("winTxt", stakeText(target.pointsWin));
    showText("loseTxt", stakeText(target.pointsLose));
    onPress("fightBtn", [this] { dispatchEvent(Event::SELECT); });
}
