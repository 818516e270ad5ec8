/*
 * Presents one mount and sends the player's choices about it to the server. Riding, release and
 * reroll follow one path: a check that the player is free to act, for the last two a confirmation,
 * then a request whose reply is applied to the player's data by one of the functions below.
 * Upgrading opens a window of its own. Drawing reads the live mount and the player's collection,
 * so update() can be called at any time to match them.
 */
#include "ui/mount/MountWindow.h"

#include "dalcs/CharacterDALC.h"
#include "events/tween/TweenEvent.h"
#include "hub/Activity.h"
#include "model/assets/Asset.h"
#include "model/audio/AudioManager.h"
#include "model/character/Character.h"
#include "model/craft/CraftBook.h"
#include "model/game/GameModifierTypes.h"
#include "model/language/LanguageLink.h"
#include "model/mount/Mounts.h"
#include "model/sound/SoundRef.h"
#include "ui/ability/AbilityListTile.h"
#include "ui/ability/AbilityListWindow.h"
#include "ui/craft/CraftActions.h"
#include "ui/craft/StatsTile.h"
#include "ui/dialog/Ask.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/mount/MountActions.h"
#include "ui/mount/MountUpgradeWindow.h"
#include "ui/tutorial/Tutorial.h"

namespace {

// A reply that lacks the field counts as NONE, the same value that ride() sends to dismount.
void applyRiddenMount(const Message& reply) {
    me().mounts->setEquipped(me().mounts->getMount(reply.get(wire::MOUNT_EQUIPPED, CharacterDALC::NONE)));
}

// The ridden mount is set from the reply before the released one leaves the list, so the
// collection is not left pointing to a mount it no longer holds.
void applyMountRelease(const Message& reply) {
    applyRiddenMount(reply);
    me().mounts->removeMount(reply.get(wire::MOUNT_UID));
    me().addItems(ItemData::listFromMessage(reply));
}

// The request passes no show step, so the window redraws through the change event of the mount
// that is updated here.
void applyMountReroll(const Message& reply) {
    removeSpentItems(reply);
    if (const Ref<MountData> changed = MountData::fromMessage(reply))
        me().mounts->updateMount(*changed);
    AudioManager::playSoundLink(SoundRef::EXCHANGE);
}

}  // namespace

MountWindow::MountWindow(const Ref<MountData>& mount, int tier)
    : GameSpriteWindow("mount/MountWindow"),
      _mount(mount),
      _tier(tier),
      reroll(place("reroll", make<CostPanel>(lang::UI_REROLL(),
                                             lang::UI_REROLL_DESC({ItemRef::getItemName(ItemRef::ITEM_TYPE_MOUNT)}),
                                             [this] { onReroll(); }))) {
    showText("nameTxt", mount->mountRef->coloredName());
    if (const Ref<Asset> figure = mount->mountRef->getAsset(true, 3, true))
        place("figure", figure);
    showAbility();

    onPress("equipBtn", [this] { ride(_mount->uid); });
    onPress("unequipBtn", [this] { ride(CharacterDALC::NONE); });
    onPress("releaseBtn", &MountWindow::onRelease);
    onPress("upgradeBtn", &MountWindow::onUpgrade);
    onPress("helpBtn", [this] { showMountHelp(this); });
    mount->addEventListener(Event::CHANGE, this, &MountWindow::update);
    addEventListener(TweenEvent::SCROLL_IN_COMPLETE, this, &MountWindow::checkTutorial);
    listenForClose();
    update();
}

// Compares references to mounts, not their uids. The window must therefore hold the very object
// that is in the player's collection.
bool MountWindow::ridden() const {
    return me().mounts->getMountEquipped() == _mount;
}

// Exactly one of the two riding buttons shows. A kind that cannot be rerolled passes a null recipe
// to its panel. Upgrading is enabled below the highest rank: with a maximum of 5, at rank 4 but
// not at 5.
void MountWindow::update() {
    const MountRef& kind = *_mount->mountRef;
    place("stats", make<StatsTile>(_mount->getStats(_tier), _mount->getGameModifiers(), StatsTile::FIRST_TWO));
    reroll.showReroll(kind.rerollable ? CraftBook::getItemRerollRef(kind) : nullptr, _mount->state().rerolls);
    showPart("equipBtn", !ridden());
    showPart("unequipBtn", ridden());
    Util::setObjectEnabled(&part<DisplayObject>("upgradeBtn"), _mount->state().rank < kind.mountRarityRef->rankMax());
}

void MountWindow::showAbility() {
    const Abilities& abilities = _mount->mountRef->abilities;
    if (abilities.empty())
        return;
    // These are functions rather than values so that the list of abilities, opened by a press much
    // later, gets the player's power and bonus of that moment. The tile takes them once, now.
    const auto power = [] { return me().getTotalStats().power; };
    const auto bonus = [] { return me().getGameModifierValueTotal(GameModifier::TYPE_POWER_MULT); };
    AbilityListTile& tile = place("ability", make<AbilityListTile>(abilities.front(), power(), bonus(), true, false));
    tile.loadAssets();
    // Capturing by value copies the abilities too, although the name is a reference, so the
    // handler does not depend on this function's locals.
    onPress(tile, [=] { DialogManager::showDialog(make<AbilityListWindow>(abilities, power(), bonus())); });
}

void MountWindow::checkTutorial() {
    if (!ridden())
        Tutorial::showStep(Tutorial::MOUNT_EQUIP,
                           {.object = &part<DisplayObject>("equipBtn"), .arrow = Tutorial::DOWN});
}

// Serves both riding buttons: a mount's uid rides it, NONE dismounts.
void MountWindow::ride(std::int64_t uid) {
    if (!checkOutOfAction())
        return;
    ask(*this, CharacterDALC::doMountEquip(uid),
        {.apply = applyRiddenMount, .show = [this](const Message&) {
             // The sound depends on ridden() after the reply has been applied, not on which button
             // was pressed. The explicit update() is needed because riding changes the collection,
             // and the window listens only to the mount.
             AudioManager::playSoundLink(ridden() ? SoundRef::EQUIP : SoundRef::UNEQUIP);
             update();
         }});
}

void MountWindow::onRelease() {
    if (!checkOutOfAction())
        return;
    // The window starts to leave before the gained items show, since its mount is no longer the
    // player's.
    const auto show = [this](const Message& reply) {
        scrollOut();
        showGainedItems(reply);
    };
    confirm(this, lang::UI_RELEASE_CONFIRM({_mount->mountRef->coloredName()}), [=, this] {
        ask(*this, CharacterDALC::doMountDestroy(_mount->uid), {.apply = applyMountRelease, .show = show});
    });
}

void MountWindow::onReroll() {
    if (checkOutOfAction())
        confirm(this, lang::UI_REROLL_CONFIRM({_mount->mountRef->coloredName()}),
                [this] { ask(*this, CharacterDALC::doMountReroll(_mount->uid), {.apply = applyMountReroll}); });
}

// No confirmation here, as the upgrade window asks for it before it spends anything.
void MountWindow::onUpgrade() {
    if (checkOutOfAction())
        DialogManager::showDialog(make<MountUpgradeWindow>(_mount), {.parent = this});
}
