/*
 * Shows the number of daily quests and stresses it while the quests' shared updated flag is set.
 * DAILY_QUEST_CHANGE brings update(), which reads the flag afresh for the number, the icon and the
 * mark.
 */
#include "ui/menu/MenuInterfaceDailyQuestTile.h"

#include "hub/Features.h"
#include "model/character/Character.h"
#include "model/daily/DailyQuests.h"
#include "model/language/LanguageLink.h"
#include "model/utility/Markup.h"

MenuInterfaceDailyQuestTile::MenuInterfaceDailyQuestTile()
    : MenuButton({.layout = "menu/MenuInterfaceDailyQuestTile",
                  .text = lang::DAILY_QUEST_PLURAL_NAME(),
                  .requirement = getFeatureRequirement(Feature::DAILY_QUESTS),
                  .action = [] { showFeature(Feature::DAILY_QUESTS); }}) {
    me().addEventListener(CharacterEvent::DAILY_QUEST_CHANGE, this, &MenuInterfaceDailyQuestTile::update);
    DailyQuests& quests = mine<DailyQuests>();
    // One completed quest is enough to raise the flag. This happens before created() calls
    // update(), so the first look already shows it.
    if (std::ranges::any_of(quests.quests(), &DailyQuestData::completed))
        quests.setUpdated(true);
}

void MenuInterfaceDailyQuestTile::update() {
    MenuButton::update();
    const DailyQuests& quests = mine<DailyQuests>();
    const std::string count = std::to_string(quests.quests().size());
    // Three quests give a plain "3", or a coloured one while the flag is set.
    showText(part<Sprite>("quests").part<TextField>("questsTxt"),
             quests.updated() ? Util::parseString(Util::numberColor(count)) : count);
    part<Clip>("icon").gotoAndStop(quests.updated() ? "updated" : "plain");
    showNotice("notify", quests.updated());
}
