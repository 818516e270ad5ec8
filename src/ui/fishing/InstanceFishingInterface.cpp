/*
 * Drives a fishing turn as a state machine whose state is _step. The screens call in when the
 * player acts, the room calls in with its answers, and delays owned by _turn fill the time between
 * landing and bite. Methods that must not run out of turn compare _step first, and a step is set
 * before its message is sent, so that the answer finds the right state. The record on the player
 * holds the gear and the hooked item. A result leads back to doFishingStart(), so turns follow
 * each other until the mode is left.
 */
#include "ui/fishing/InstanceFishingInterface.h"

#include "extensions/InstanceExtension.h"
#include "model/bait/BaitBook.h"
#include "model/character/Character.h"
#include "model/character/FishingGear.h"
#include "model/character/Me.h"
#include "model/fishing/FishingBook.h"
#include "model/fishing/InstanceFishingData.h"
#include "model/instance/InstanceObjectRef.h"
#include "model/language/LanguageLink.h"
#include "model/utility/DelayFunction.h"
#include "model/utility/Parse.h"
#include "model/utility/Random.h"
#include "ui/dialog/Dialogs.h"
#include "ui/display/DisplayColor.h"
#include "ui/display/DisplayPlace.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"
#include "ui/fishing/FishingOpeners.h"
#include "ui/fishing/InstanceFishingCastingScreen.h"
#include "ui/fishing/InstanceFishingCatchingScreen.h"
#include "ui/fishing/InstanceFishingStartScreen.h"
#include "ui/instance/Instance.h"
#include "ui/instance/InstanceFishingBobber.h"
#include "ui/instance/InstanceObject.h"
#include "ui/instance/InstancePlayer.h"
#include "ui/instance/RoomMode.h"
#include "ui/menu/MenuButton.h"

namespace {

// In seconds: from the bobber's landing to the bite, and from there to the catching game.
constexpr int BITE_WAIT_MIN = 3, BITE_WAIT_MAX = 4, BITE_DURATION = 1;

}  // namespace

InstanceFishingInterface::InstanceFishingInterface(Instance& instance, const InstanceObject* spot)
    : GameSprite("fishing/InstanceFishingInterface"),
      _instance(&instance),
      _flipped(spot && Util::parseBoolean(spot->objectRef->value)) {
    setMouseEnabled(false);
    part<DisplayObject>("border").setMouseEnabled(false);
    part<Sprite>("event").addChild(make<MenuButton>(MenuButton::Options{
        .icon = "leaderboard", .text = lang::UI_EVENTS(), .action = [] { showFishingEventWindow(); }}));
    onPress("exitBtn", &InstanceFishingInterface::doFishingEnd);
    listenForBack(this, &InstanceFishingInterface::doFishingEnd);
    listenForForward([this] {
        // The copy keeps the screen alive during the call, which may put another screen into
        // _screen.
        if (const Ref<InstanceFishingScreen> screen = _screen)
            screen->doForward();
    });
    Screen::DISPATCHER().addEventListener(GameEvent::SCREEN_UPDATE, this, &InstanceFishingInterface::fitScreen);
}

InstanceFishingInterface::~InstanceFishingInterface() = default;

// The first turn starts here, after the layout has been fitted to the screen.
void InstanceFishingInterface::created() {
    GameSprite::created();
    fitScreen();
    doFishingStart();
}

void InstanceFishingInterface::fitScreen() {
    DisplayObject& border = part<DisplayObject>("border");
    border.setWidth(Screen::BOUNDS().width);
    border.setHeight(Screen::BOUNDS().height);
    Util::reposition(&part<DisplayObject>("event"), Util::POSITION_TOP_LEFT);
    Util::reposition(&part<DisplayObject>("nameplate"), Util::POSITION_TOP_CENTER);
    Util::reposition(&part<DisplayObject>("exitBtn"), Util::POSITION_TOP_RIGHT);
    Util::reposition(&part<DisplayObject>("screen"), Util::POSITION_BOTTOM_CENTER);
}

// Looked up anew on each call and not stored, because the room or the player can go during the
// waits of a turn. Callers have to test the result.
InstancePlayer* InstanceFishingInterface::getPlayer() const {
    return _instance && loggedIn() ? _instance->getPlayer(me().id()) : nullptr;
}

// A turn cannot be left between the cast and the result.
void InstanceFishingInterface::setStep(Step step) {
    _step = step;
    // This relies on the order of Step: only GEAR and AIMING come before CAST_SENT. The buttons
    // come back when doFishingStart() sets GEAR.
    for (const char* button : {"event", "exitBtn"})
        Util::setObjectEnabled(&part<DisplayObject>(button), step < CAST_SENT);
}

// The new screen is already stored when the old one is removed, and `old` holds the last reference
// of this object until remove() has returned. The new screen was built by the caller, so for a
// moment both exist.
void InstanceFishingInterface::showScreen(const Ref<InstanceFishingScreen>& screen) {
    if (const Ref<InstanceFishingScreen> old = std::exchange(_screen, screen))
        old->remove();
    if (screen)
        part<Sprite>("screen").addChild(screen);
}

void InstanceFishingInterface::doFishingStart() {
    // A turn can end early, while its landing listener or a delay is still pending. Left in place,
    // these would carry on into the new turn.
    cancelCallbacks(_turn.get());
    // The step has to be GEAR before sendFishingStart(), which does nothing at any other step.
    setStep(GEAR);
    sendFishingStart();
    showScreen(make<InstanceFishingStartScreen>(*this));
}

// Serves both the start of a turn and a change of gear. The gear is read afresh from the
// character, and the record made from the answer replaces the player's old one.
void InstanceFishingInterface::sendFishingStart() {
    InstancePlayer* player = getPlayer();
    if (!player || !player->tile() || _step != GEAR)
        return;
    player->setFlipped(_flipped);
    player->setFishingData(InstanceFishingData::fromMessage(
        _instance->extension->doFishingStart(player->tile()->id, FishingGear(me()), _flipped)));
}

void InstanceFishingInterface::updateGear() {
    const InstancePlayer* player = getPlayer();
    const InstanceFishingData* record = player ? player->fishingData().get() : nullptr;
    const FishingGear gear(me());
    // The inventory also changes for other reasons, so the room is told only if a piece differs
    // from the record. Without a record there is nothing to compare.
    if (record && (record->rodRef != gear.rod || record->bobberRef != gear.bobber || record->baitRef != gear.bait))
        sendFishingStart();
}

void InstanceFishingInterface::doFishingCasting() {
    InstancePlayer* player = getPlayer();
    // The record is needed below for the longest cast. The test for GEAR turns away a second
    // press, since the step is AIMING from then on.
    if (!player || !player->fishingData() || _step != GEAR)
        return;
    setStep(AIMING);
    player->setFishingState(InstanceFishingData::STATE_CASTING);
    _instance->extension->doFishingCasting();
    showScreen(make<InstanceFishingCastingScreen>(*this, player->fishingData()->getDistanceMax()));
}

void InstanceFishingInterface::doFishingCast(int distance) {
    if (!getPlayer())
        return;
    setStep(CAST_SENT);
    _instance->extension->doFishingCast(distance);
}

void InstanceFishingInterface::doFishingCatching() {
    InstancePlayer* player = getPlayer();
    // The step also guards the bait: a repeated answer finds WAITING and takes no second one.
    if (!player || _step != CAST_SENT)
        return;
    setStep(WAITING);
    if (const Ref<BaitRef>& bait = player->fishingData()->baitRef)
        me().removeItems({{bait, 1}});
    // The wait for the bite is counted from the landing, not from the room's answer. With _turn as
    // its owner, the listener goes when the turn is cancelled.
    player->on(InstancePlayer::BOBBER_COMPLETE, _turn.get(), [this] { onLanded(); });
}

void InstanceFishingInterface::onLanded() {
    // Drops the landing listener, so that another BOBBER_COMPLETE cannot start a second wait.
    cancelCallbacks(_turn.get());
    DelayFunction::delay(Util::randomInt(BITE_WAIT_MIN, BITE_WAIT_MAX), _turn.get(), [this] { onBite(); });
}

void InstanceFishingInterface::onBite() {
    InstancePlayer* player = getPlayer();
    if (!player || !player->fishingData())
        return;
    // An item without a bar, or no item at all, leaves nothing to play. The turn then skips the
    // bite and the catching game and reports a miss, which still brings the room's result and with
    // it the next turn.
    if (const Ref<FishingItemRef>& hooked = player->fishingData()->itemRef; !hooked || !hooked->barRef) {
        showScreen(nullptr);
        lookAtPlayer();
        return doCatchSend();
    }
    if (player->bobber())
        player->bobber()->showBite();
    DelayFunction::delay(BITE_DURATION, _turn.get(), [this] {
        // doFishingCatchStart() accepts the room's answer only at BITE_SENT, so the step comes
        // before the message.
        setStep(BITE_SENT);
        if (getPlayer())
            _instance->extension->doFishingCatching();
    });
}

void InstanceFishingInterface::doFishingCatchStart() {
    const InstancePlayer* player = getPlayer();
    const Ref<InstanceFishingData> record = player ? player->fishingData() : nullptr;
    if (!record || _step != BITE_SENT)
        return;
    lookAtPlayer();
    // Tested again because the catching screen dereferences barRef in its constructor.
    if (!record->itemRef || !record->itemRef->barRef)
        return doCatchSend();
    setStep(CATCHING);
    showScreen(make<InstanceFishingCatchingScreen>(*this, record->itemRef, record->getModifiers()));
}

// A miss is sent like a hit, with MISS as the id, because only the room's answer ends the turn.
void InstanceFishingInterface::doCatchSend(int chanceID) {
    setStep(CATCH_SENT);
    if (getPlayer())
        _instance->extension->doFishingCatch(chanceID);
}

// The server may end a turn at any step, for instance when there is no bait.
void InstanceFishingInterface::doFishingCatchComplete(bool success) {
    lookAtPlayer();
    if (!success)
        inform(lang::BATTLE_CAPTURE_FAILED(), lang::FISHING_FAILED_DESC());
    // A failed turn is followed by a new one as well; only doFishingEnd() leaves the mode from
    // here.
    doFishingStart();
}

void InstanceFishingInterface::lookAtPlayer() {
    if (InstancePlayer* player = getPlayer())
        _instance->setFocus(player);
}

void InstanceFishingInterface::doFishingEnd() {
    // Leaving the mode may release the last outside reference to this object while its method is
    // still running.
    const Ref<InstanceFishingInterface> keep(this);
    // The back key comes here too and is not held up by the disabled exit button, so the step has
    // to be tested.
    if (_step < CAST_SENT)
        setRoomMode(RoomMode::NONE);
}

void InstanceFishingInterface::clear() {
    // The waits belong to _turn and the other callbacks to this object, so both owners have to be
    // cancelled.
    cancelCallbacks(_turn.get());
    cancelCallbacks(this);
    showScreen(nullptr);
    lookAtPlayer();
    if (InstancePlayer* player = getPlayer()) {
        player->endFishing();
        _instance->extension->doFishingEnd();
    }
}
