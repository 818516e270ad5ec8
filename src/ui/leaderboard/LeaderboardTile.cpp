/*
 * Fills a ranking row and opens the player's profile when it is selected.
 */
#include "ui/leaderboard/LeaderboardTile.h"

#include "model/leaderboard/LeaderboardData.h"
#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/event/Trophy.h"

namespace {

constexpr double ROW_HOVER_BRIGHTNESS = 0.15;
constexpr Color OWN_ROW_COLOR = 0xFFFF00;

}  // namespace

LeaderboardTile::LeaderboardTile(const LeaderboardData& data, double value)
    : ClickTile("leaderboard/LeaderboardTile", ROW_HOVER_BRIGHTNESS) {
    const bool mine = data.isMine();
    // Rank and value are coloured in the player's own row and plain in the others.
    const auto number = [mine](double amount) {
        const std::string text = Util::numberFormat(amount, false);
        return mine ? Util::colorString(text, OWN_ROW_COLOR) : text;
    };
    showText("rankTxt", number(data.rank));
    showText("nameTxt", data.parsedName());
    showText("valueTxt", number(value));
    showTrophy(part<Clip>("trophy"), data.rank);
    showPart("border", !mine);
    showPart("highlightBorder", mine);
    // The handler below takes the id for that of a character, so rows of another type get no mouse
    // input. Nor does the player's own row.
    setMouseEnabled(!mine && data.type == LeaderboardData::TYPE_PLAYER);
    on(Event::SELECT, this, [charID = data.id] { showPlayer(charID); });
}
