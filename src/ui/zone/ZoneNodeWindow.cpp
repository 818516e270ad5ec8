#include "ui/zone/ZoneNodeWindow.h"

#include "events/tween/TweenEvent.h"
#include "model/utility/Numbers.h"
#include "ui/item/ItemIcon.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/zone/ZoneOpeners.h"

ZoneNodeWindow::ZoneNodeWindow(const Ref<ZoneNodeDifficultyRef>& entry) : GameSpriteWindow("zone/ZoneNodeWindow") {
    const Ref<ZoneNodeRef> node = entry->getNodeRef();
    showText("nodeTxt", node->name());
    showText("descTxt", node->desc());
    showText("energyTxt", Util::numberFormat(entry->energy));
    showRewards(entry->rewards);
    listenForClose();
    onPress("enterBtn", [this, entry] { enterZoneNode(entry, *this); });
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &ZoneNodeWindow::checkTutorial);
}

// The placeholder's width is the distance between icons, and the row is centred on it.
void ZoneNodeWindow::showRewards(const ItemDatas& rewards) {
    const DisplayObject& slot = part<DisplayObject>("placeholderRewards");
    double x = slot.x() - (int(rewards.size()) - 1) * slot.width() / 2;
    for (const ItemData& stack : rewards) {
        ItemIcon* icon = addChild(make<ItemIcon>(stack.itemRef, stack.qty, ItemIconOptions{.clickable = true}));
        icon->setPosition(x, slot.y());
        icon->showComparison();
        x += slot.width();
    }
}

void ZoneNodeWindow::checkTutorial() {
    Tutorial::showStep(
        Tutorial::ZONE_NODE_ENTER,
        {.object = &part<DisplayObject>("enterBtn"), .arrow = Tutorial::DOWN, .tween = true, .save = false});
}
