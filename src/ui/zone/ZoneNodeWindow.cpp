#include "ui/zone/ZoneNodeWindow.h"

#include "events/tween/TweenEvent.h"
#include "model/utility/Numbers.h"
#include "ui/item/ItemRow.h"
#include "ui/tutorial/Tutorial.h"
#include "ui/zone/ZoneOpeners.h"

ZoneNodeWindow::ZoneNodeWindow(const Ref<ZoneNodeDifficultyRef>& entry) : GameSpriteWindow("zone/ZoneNodeWindow") {
    const Ref<ZoneNodeRef> node = entry->getNodeRef();
    showText("nodeTxt", node->name());
    showText("descTxt", node->desc());
    showText("energyTxt", Util::numberFormat(entry->energy));
    for (const Ref<ItemIcon>& icon : addItemRow(*this, "placeholderRewards", entry->rewards))
        icon->showComparison();
    listenForClose();
    onPress("enterBtn", [this, entry] { enterZoneNode(entry, *this); });
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &ZoneNodeWindow::checkTutorial);
}

void ZoneNodeWindow::checkTutorial() {
    Tutorial::showStep(
        Tutorial::ZONE_NODE_ENTER,
        {.object = &part<DisplayObject>("enterBtn"), .arrow = Tutorial::DOWN, .tween = true, .save = false});
}
