#include "ui/profile/CharacterSelectTile.h"

#include <climits>

#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/display/DisplayColor.h"

StatRanges::Numbers StatRanges::numbersOf(const CharacterData& player) {
    const CharacterStats stats = player.getTotalStats();
    return {player.level, stats.power, stats.stamina, stats.agility};
}

StatRanges::StatRanges(const std::vector<Ref<CharacterData>>& players) {
    highest.fill(INT_MIN);
    lowest.fill(INT_MAX);
    for (const Ref<CharacterData>& player : players) {
        const Numbers numbers = numbersOf(*player);
        for (std::size_t column = 0; column < numbers.size(); ++column) {
            highest[column] = std::max(highest[column], numbers[column]);
            lowest[column] = std::min(lowest[column], numbers[column]);
        }
    }
}

CharacterSelectTile::CharacterSelectTile(const Ref<CharacterData>& characterData, bool online,
                                         const std::string& selectText)
    : ContactTile("profile/CharacterSelectTile"),
      characterData(characterData),
      selectBtn(part<DisplayObject>(online ? "onlineSelectBtn" : "offlineSelectBtn")) {
    showContact(*characterData, online, true);
    showPart(online ? "offlineSelectBtn" : "onlineSelectBtn", false);
    showText(selectBtn, selectText);
    onPress(selectBtn, [this] { dispatchEvent(Event::SELECT); });
}

void CharacterSelectTile::updateStats(const StatRanges& ranges) {
    constexpr const char* FIELDS[] = {"levelTxt", "powerTxt", "staminaTxt", "agilityTxt"};
    const StatRanges::Numbers numbers = StatRanges::numbersOf(*characterData);
    for (std::size_t column = 0; column < numbers.size(); ++column) {
        const Color color = Util::getCurrentColor(ranges.highest[column], numbers[column], ranges.lowest[column]);
        showText(FIELDS[column], Util::colorString(Util::numberFormat(numbers[column]), color));
    }
}
