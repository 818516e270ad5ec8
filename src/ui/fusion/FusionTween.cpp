/*
 * Builds the scene of a fusion and plays it by counting ticks. The constructor fills the holders
 * and counts the parts still loading; CHANGE goes out when that count falls to zero. start() then
 * hooks onFrame() to the frame updates, and it derives every position, size and visibility from
 * _tick until COMPLETE ends the run.
 */
#include "ui/fusion/FusionTween.h"

#include "events/game/GameEvent.h"
#include "model/assets/ClipAsset.h"
#include "model/audio/AudioManager.h"
#include "model/sound/SoundBook.h"
#include "model/utility/DelayFunction.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/Screen.h"

namespace {

constexpr double FIGURE_SCALE = 3, SOUND_DELAY = 0.5;
// The ticks at which the ingredients take off and reach the orb, the orb appears, and the animation ends.
constexpr int TAKE_OFF = 30, ARRIVAL = 48, ORB_START = 24, LAST_TICK = 76;

}  // namespace

FusionTween::FusionTween(const ItemTradeRef& recipe) : GameMovieclip("fusion/FusionTween") {
    orb.stop();
    orb.setVisible(false);
    result().setVisible(false);
    // The sound counts as a part to wait for, just like the figures.
    if (const Ref<SoundRef> sound = SoundBook::lookupLink(SoundRef::FUSION)) {
        sound->load();
        await(*sound);
    }
    addFigure(result(), *recipe.resultItem.itemRef);

    constexpr const char* HOLDERS[] = {"inputA", "inputB", "inputC"};
    for (const ItemData& input : recipe.requiredItems) {
        if (_inputs.size() == std::size(HOLDERS))
            break;
        // The next holder is chosen by the number of figures placed, so an ingredient without art
        // leaves no gap: if the second has none, the third stands in inputB.
        if (Sprite& holder = part<Sprite>(HOLDERS[_inputs.size()]); input.itemRef && addFigure(holder, *input.itemRef))
            _inputs.push_back({&holder, {holder.x(), holder.y()}});
    }
    idle();
}

bool FusionTween::addFigure(Sprite& holder, ItemRef& item) {
    constexpr double ICON_LIFT = 36;
    const Ref<Asset> figure = item.itemType == ItemRef::ITEM_TYPE_FAMILIAR ? item.getDisplayAsset(true, FIGURE_SCALE)
                                                                           : item.getIconAsset(true, FIGURE_SCALE);
    if (!figure)
        return false;
    holder.addChild(figure);
    // A still picture is centred; an animated figure stands on its origin.
    if (!dynamic_cast<ClipAsset*>(figure.get()))
        figure->setY(-ICON_LIFT);
    await(*figure);
    return true;
}

// A template, since it serves sounds as well as assets.
template <class Part>
void FusionTween::await(Part& part) {
    // A part that is ready is not counted, so with everything loaded _missing stays 0 and no
    // CHANGE follows.
    if (part.loaded())
        return;
    ++_missing;
    part.addEventListener(Event::COMPLETE, this, &FusionTween::onPartLoaded);
}

void FusionTween::onPartLoaded() {
    // Repeated for each part that arrives, so that a late figure gets its idle animation too.
    idle();
    // The check for a positive count keeps a surplus COMPLETE from pushing it below zero or
    // sending CHANGE twice.
    if (_missing > 0 && --_missing == 0)
        dispatchEvent(Event::CHANGE);
}

void FusionTween::idle() {
    animateFigure(result(), ClipAsset::ANIMATION_IDLE);
    for (const Input& input : _inputs)
        animateFigure(*input.holder, ClipAsset::ANIMATION_IDLE);
}

void FusionTween::start() {
    DelayFunction::delay(SOUND_DELAY, this, [] { AudioManager::playSoundLink(SoundRef::FUSION); });
    Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &FusionTween::onFrame);
}

void FusionTween::onFrame() {
    ++_tick;
    // Squaring makes the flight start slowly and speed up. At tick 39 flight is 0.5 and way 0.25,
    // so a figure has gone a quarter of its path and shrunk to 0.8; at tick 48 it is at the orb
    // and hidden.
    const double flight = std::clamp(double(_tick - TAKE_OFF) / (ARRIVAL - TAKE_OFF), 0.0, 1.0), way = flight * flight;
    for (const auto& [holder, from] : _inputs) {
        holder->setPosition(std::lerp(from.x, orb.x(), way), std::lerp(from.y, orb.y(), way));
        // Keeps the sign of the scale, so that a mirrored holder stays mirrored.
        holder->setScaleX(std::copysign(1 - 0.8 * way, holder->scaleX()));
        holder->setScaleY(1 - 0.8 * way);
        holder->setVisible(flight < 1);
    }

    // Tick 25 gives frame 1. Before that the number is zero or less and the orb stays hidden.
    const int orbFrame = _tick - ORB_START;
    orb.gotoAndStop(orbFrame);
    orb.setVisible(orbFrame >= 1 && orbFrame <= orb.totalFrames());
    // The result's appearance hangs on a label in the orb's timeline, not on a tick.
    result().setVisible(orb.currentLabel() == "trigger");

    if (_tick < LAST_TICK)
        return;
    // Unhooked before COMPLETE is sent, so the event goes out once for a run.
    Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &FusionTween::onFrame);
    dispatchEvent(Event::COMPLETE);
}

void animateFigure(const Sprite& holder, const std::string& label, bool loop) {
    for (ClipAsset* clip : Util::getChildrenByClass<ClipAsset>(&holder)) {
        clip->stopAnimation();
        // A clip that can't play the label falls back to idle instead of standing still.
        if (!clip->playAnimation(label, loop, 1, loop ? "" : ClipAsset::ANIMATION_IDLE))
            clip->playAnimation(ClipAsset::ANIMATION_IDLE);
    }
}
