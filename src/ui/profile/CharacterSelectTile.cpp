#include "ui/profile/CharacterSelectTile.h"

#include <climits>

#include "model/utility/Markup.h"
#include "model/utility/Numbers.h"
#include "ui/character/CharacterDisplay.h"
#include "ui/character/CharacterOpeners.h"
#include "ui/dialog/DialogManager.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"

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
    : GameSpriteContainer("profile/CharacterSelectTile"),
      characterData(characterData) {
    showText("nameTxt", characterData->parsedName());
    showText("loginTxt", characterData->getLoginText(online));
    showPart("onlineIcon", online);
    showPart("offlineIcon", !online);
    showPart(online ? "offlineSelectBtn" : "onlineSelectBtn", false);
    DisplayObject& selectBtn = part<DisplayObject>(online ? "onlineSelectBtn" : "offlineSelectBtn");
    showText(selectBtn, selectText);
    onPress(selectBtn, [this] { dispatchEvent(Event::SELECT); });

    // What lies on the frame lets presses through.
    DisplayObject& frame = part<DisplayObject>("frame");
    for (int index = 0; index < childCount(); ++index)
        childAt(index)->setMouseEnabled(childAt(index) == &frame || childAt(index) == &selectBtn);
    face.setMouseChildren(false);
    frame.setHandCursor(true);
    lightUp(frame);
    onPress(frame, [this] { showPlayer(this->characterData->charID, DialogManager::getDialogLayer(this)); });
}

void CharacterSelectTile::updateStats(const StatRanges& ranges) {
    constexpr const char* FIELDS[] = {"levelTxt", "powerTxt", "staminaTxt", "agilityTxt"};
    const StatRanges::Numbers numbers = StatRanges::numbersOf(*characterData);
    for (std::size_t column = 0; column < numbers.size(); ++column) {
        const Color color = Util::getCurrentColor(ranges.highest[column], numbers[column], ranges.lowest[column]);
        showText(FIELDS[column], Util::colorString(Util::numberFormat(numbers[column]), color));
    }
}

void CharacterSelectTile::loadAssets() {
    DisplayObject& placeholder = face.part<DisplayObject>("placeholderDisplay");
    if (placeholder.parent())
        Util::usePlaceHolder(placeholder, *characterData->toCharacterDisplay(2), false);
}
