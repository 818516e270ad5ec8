/*
 * Adds a select button and coloured stats to a contact row. The constructor settles which of the
 * layout's two buttons is used. The stats stay unwritten until updateStats(), which needs the
 * ranges of the whole list.
 */
#include "ui/profile/CharacterSelectTile.h"

// The online state is fixed here, since selectBtn is a reference bound once. A row whose player
// comes online has to be made anew.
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
    const CharacterStats stats = characterData->getTotalStats();
    // The level comes from the character and the other numbers from its total stats. StatRanges
    // reads the same sources, which keeps each number within its range.
    showText("levelTxt", ranges.level.colored(characterData->level));
    showText("powerTxt", ranges.power.colored(stats.power));
    showText("staminaTxt", ranges.stamina.colored(stats.stamina));
    showText("agilityTxt", ranges.agility.colored(stats.agility));
}
