/*
 * Builds the tiles that exchange an item for its upgrade or reforge. Each subclass passes the
 * result and its cost to RecipeTile, supplies the question, and sends its own request from craft()
 * through convert(). The reply is first applied to the character and then handed to showResult().
 */
#include "ui/craft/ItemConversionTile.h"

#include "dalcs/MerchantDALC.h"
#include "events/tween/TweenEvent.h"
#include "model/audio/AudioManager.h"
#include "model/craft/CraftBook.h"
#include "model/language/LanguageLink.h"
#include "model/sound/SoundRef.h"
#include "ui/craft/CraftActions.h"
#include "ui/dialog/Ask.h"
#include "ui/item/ItemListWindow.h"

// The result is one piece. A null cost becomes nullopt rather than an empty list, which keeps
// getRequirementsMet() false and the button disabled.
ItemConversionTile::ItemConversionTile(const Ref<ItemRef>& source, const Ref<ItemRef>& result,
                                       const Ref<CraftRef>& cost, const std::string& label)
    : RecipeTile({result, 1}, cost ? std::optional(cost->requiredItems) : std::nullopt, label, 0.3),
      item(source) {}

void ItemConversionTile::convert(const Ref<Request>& request, const char* economyType) {
    ask(*this, request,
        {.apply = [economyType](const Message& reply) { applyCraft(reply, economyType, CURRENCY_TYPE_SPENT); },
         .show = [this](const Message& reply) { showResult(reply); }});
}

void ItemConversionTile::showResult(const Message& reply) {
    ItemListWindow* gained = showGainedItems(reply.get(wire::ITEM_ADDED));
    AudioManager::playSoundLink(SoundRef::UPGRADE_ITEM);

    // With a list of gains on screen, the window waits until that list starts to scroll out.
    // Without one it closes at once, and a tile outside a GameSpriteWindow closes nothing.
    GameSpriteWindow* window = ancestor<GameSpriteWindow>();
    if (window && gained)
        gained->on(TweenEvent::SCROLL_OUT_START, window, [window] { window->scrollOut(); });
    else if (window)
        window->scrollOut();
}

// The source must not be null, and the path must be a valid index: both are used here without a
// check.
EquipmentUpgradeTile::EquipmentUpgradeTile(const Ref<ItemRef>& source, int path)
    : ItemConversionTile(source, source->upgrades[path].itemRef(), source->upgrades[path].upgradeRef(),
                         lang::UI_UPGRADE()),
      _path(path) {}

std::string EquipmentUpgradeTile::question() const {
    return lang::UI_UPGRADE_CONFIRM({item->coloredName()});
}

void EquipmentUpgradeTile::craft() {
    convert(MerchantDALC::doItemUpgrade(item->id, item->itemType, _path), ECONOMY_TYPE_CRAFT_UPGRADE);
}

ItemReforgeTile::ItemReforgeTile(const Ref<ItemRef>& source, const Ref<ItemRef>& target)
    : ItemConversionTile(source, target, CraftBook::getItemReforgeRef(*source, *target), lang::UI_REFORGE()),
      _target(target) {}

std::string ItemReforgeTile::question() const {
    return lang::UI_REFORGE_CONFIRM({item->coloredName()});
}

void ItemReforgeTile::craft() {
    convert(MerchantDALC::doItemReforge(item->id, item->itemType, _target->id, _target->itemType),
            ECONOMY_TYPE_CRAFT_REFORGE);
}
