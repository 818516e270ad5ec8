/*
 * Shows what the next rank would add to a mount's stats and what it costs, then asks the server
 * for the upgrade once the player confirms. The reply is applied to the player's data, and the
 * change event of the mount brings the window up to date through update(). The window holds no
 * copy of the rank: preview, title and the check for closing read it from the mount each time.
 */
#include "ui/mount/MountUpgradeWindow.h"

#include "dalcs/CharacterDALC.h"
#include "hub/Activity.h"
#include "model/assets/Asset.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/fernwick/FernwickAnalytics.h"
#include "model/language/LanguageLink.h"
#include "model/mount/Mounts.h"
#include "model/sound/SoundRef.h"
#include "model/utility/CountText.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/Dialogs.h"
#include "ui/item/ItemTooltipStatTile.h"

namespace {

// The spent items come off first, because the analytics call needs the list of them. A reply
// without a readable mount leaves the mount as it was, but the items are still removed and the
// transaction still reported.
void applyMountUpgrade(const Message& reply) {
    const ItemDatas spent = removeSpentItems(reply);
    if (const Ref<MountData> changed = MountData::fromMessage(reply))
        me().mounts->updateMount(*changed);
    FernwickAnalytics::checkEconomyTransaction({ECONOMY_TYPE_CRAFT_UPGRADE, ECONOMY_CONTEXT_CRAFT, CURRENCY_TYPE_SPENT},
                                               reply, spent);
    AudioManager::playSoundLink(SoundRef::UPGRADE_ITEM);
}

}  // namespace

MountUpgradeWindow::MountUpgradeWindow(const Ref<MountData>& mount)
    : GameSpriteWindow("mount/MountUpgradeWindow"),
      _mount(mount),
      upgrade(place("upgrade", make<CostPanel>(lang::UI_UPGRADE(),
                                               lang::UI_UPGRADE_DESC({ItemRef::getItemName(ItemRef::ITEM_TYPE_MOUNT)}),
                                               [this] { onUpgrade(); }))) {
    showText("nameTxt", mount->mountRef->coloredName());
    if (const Ref<Asset> figure = mount->mountRef->getAsset(true, 3, true))
        place("figure", figure);
    mount->addEventListener(Event::CHANGE, this, &MountUpgradeWindow::update);
    listenForClose();
    update();
}

void MountUpgradeWindow::update() {
    showPreview();
    upgrade.show(lang::UI_UPGRADE() + " (" + formatCount(_mount->state().rank, rankMax()) + ")",
                 _mount->getUpgradeRef());
}

// Computes the gain by building a temporary mount with uid 0 from a copy of the state, one rank
// higher, so the real mount stays untouched. If power is 100 at rank 2 and 120 at rank 3, the tile
// gets 120 and a difference of 20. At the highest rank the copy is not raised and the differences
// are 0.
void MountUpgradeWindow::showPreview() {
    MountData::State next = _mount->state();
    if (next.rank < rankMax())
        ++next.rank;
    const CharacterStats before = _mount->getStats(me().tier()),
                         after = make<MountData>(0, _mount->mountRef, next)->getStats(me().tier());
    for (const auto& [name, stat] :
         {std::pair{"power", STAT_POWER}, {"stamina", STAT_STAMINA}, {"agility", STAT_AGILITY}})
        place(name, make<ItemTooltipStatTile>(stat, after[stat], after[stat] - before[stat]));
}

void MountUpgradeWindow::onUpgrade() {
    if (!checkOutOfAction())
        return;
    // Reads the rank from the shared mount, so it relies on applyMountUpgrade having changed that
    // same object before.
    const auto show = [this](const Message&) {
        if (_mount->state().rank >= rankMax())
            scrollOut();
    };
    confirm(this, lang::UI_UPGRADE_CONFIRM({_mount->mountRef->coloredName()}), [=, this] {
        ask(*this, CharacterDALC::doMountUpgrade(_mount->uid), {.apply = applyMountUpgrade, .show = show});
    });
}
