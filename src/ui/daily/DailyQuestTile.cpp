/*
 * Presents one daily quest, either with a progress bar or, once completed, with a loot button. The
 * constructor fills the texts and the progress from the quest data, and loadAssets() adds the
 * reward icon later. The quest reference must not be null, since it is dereferenced at once.
 */
#include "ui/daily/DailyQuestTile.h"

#include "model/game/GameTexts.h"
#include "model/utility/CountText.h"
#include "model/utility/Label.h"
#include "ui/daily/DailyActions.h"
#include "ui/display/DisplayColor.h"
#include "ui/item/ItemIcon.h"
#include "ui/utility/FillBar.h"

DailyQuestTile::DailyQuestTile(const DailyQuestData& questData)
    : GameSpriteContainer("daily/DailyQuestTile"),
      questData(questData) {
    const DailyQuestRef& quest = *questData.questRef;
    showText("nameTxt", quest.rarityRef->convertString(Util::formatLabel(quest.name())));
    showText("descTxt", Util::parseDailyQuestString(quest.desc(), quest.amount));
    showPart("readyBg", questData.completed);
    showPart("progress", !questData.completed);
    lootBtn.setVisible(questData.completed);
    // Only the quest's ID is captured, so the claim does not depend on the tile.
    onPress(lootBtn, [id = quest.id] { doDailyQuestLoot(id); });
    showProgress();
}

void DailyQuestTile::showProgress() {
    const DailyQuestRef& quest = *questData.questRef;
    Sprite& progress = part<Sprite>("progress");
    Clip& progressBar = progress.part<Clip>("progressBar");
    fillBar(progressBar, questData.percentage());
    Util::adjustColor(&progressBar, 0.75, quest.rarityRef->textColorUint);
    showText(progress.part<DisplayObject>("progressTxt"), formatCount(questData.progress, quest.amount));
}

void DailyQuestTile::loadAssets() {
    const ItemDatas& items = questData.questRef->items;
    // The tile has one place for a reward, so only the first item is shown, and a quest without
    // items leaves it empty.
    if (!items.empty())
        place("placeholderItem", make<ItemIcon>(items[0].itemRef, items[0].qty, ItemIconOptions{.clickable = true}));
}
