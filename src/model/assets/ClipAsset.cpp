/*
 * Shows a clip or one part of it, and plays its labelled ranges as animations. At speed 1
 * playAnimation() follows the shared frame event; at other speeds it runs a timer and keeps a
 * fractional place. Both ways pass through checkTrigger() and reach endRange(), which loops, stops
 * or goes on to the end label. Listeners may stop or replace the animation during an event, so its
 * state is checked again afterwards.
 */
#include "model/assets/ClipAsset.h"

#include "events/assets/AssetEvent.h"
#include "model/assets/AssetFile.h"
#include "model/utility/Saturated.h"
#include "runtime/display/Stage.h"
#include "runtime/time/RunClock.h"
#include "runtime/time/Timer.h"
#include "ui/display/GameDispatcher.h"
#include "ui/display/NestedClips.h"
#include "ui/display/Screen.h"

namespace {

constexpr std::string_view TRIGGER = "trigger";

}  // namespace

ClipAsset::ClipAsset(const AssetOptions& options) : _options(options) {}

ClipAsset::~ClipAsset() = default;

void ClipAsset::fill(const AssetFile& file) {
    if (!file.clip())
        return;
    const Ref<Clip> whole = make<Clip>(file.clip());
    const Ref<DisplayObject> shown =
        _options.definition.empty() ? whole : Ref(whole->findPart<DisplayObject>(_options.definition));
    // An unknown part leaves the asset loaded but empty.
    if (!shown)
        return;
    // A part still has the position it held within the whole, so it is moved to the asset's
    // origin.
    shown->setPosition(0, 0);
    shown->setScale(_options.scale);
    setObject(shown.get());
    if (!_options.animated)
        Util::stopChildren(this);
    else if (_options.playRandom)
        Util::playChildren(this, true);
}

bool ClipAsset::goToLabel(const std::string& label, bool play) {
    return clip() && (play ? clip()->gotoAndPlay(label) : clip()->gotoAndStop(label));
}

void ClipAsset::goToFrame(int frame, bool play) {
    if (!clip())
        return;
    if (play)
        clip()->gotoAndPlay(frame);
    else
        clip()->gotoAndStop(frame);
}

void ClipAsset::setFrame(int frame) {
    _frame = frame;
    goToFrame(frame);
}

std::string ClipAsset::getCurrentLabel() const {
    return clip() ? clip()->currentLabel() : "";
}

bool ClipAsset::playAnimation(const std::string& label, bool loop, double speed, const std::string& endLabel) {
    if (!clip() || _playing)
        return false;
    clip()->stop();
    clip()->gotoAndStop(label);
    _playing = true;
    // The number tells this start from a later one, which _playing alone cannot do once a listener
    // has stopped and restarted.
    ++_round;
    _loop = loop;
    _speed = speed;
    _label = label;
    _endLabel = endLabel;
    if (speed == 1) {
        _owed = 0;
        Screen::DISPATCHER().addEventListener(GameEvent::FRAME_UPDATE, this, &ClipAsset::onFrame);
        return true;
    }
    _place = clip()->currentFrame();
    _before = RunClock::now();
    _timer = make<Timer>(1000 / GameDispatcher::CLIP_RATE);
    _timer->addEventListener(Timer::TIMER, this, &ClipAsset::onTimer);
    _timer->start();
    return true;
}

void ClipAsset::stopAnimation() {
    if (!_playing)
        return;
    // Only the timed kind has a timer, so its presence tells which listener to end.
    if (_timer)
        _timer->stop();
    else
        Screen::DISPATCHER().removeEventListener(GameEvent::FRAME_UPDATE, this, &ClipAsset::onFrame);
    _timer = nullptr;
    _playing = false;
    _label.clear();
    _endLabel.clear();
}

void ClipAsset::clear() {
    stopAnimation();
    Asset::clear();
}

void ClipAsset::onFrame(const GameEvent& event) {
    // Fractions add up: three deltas of 0.4 make 1.2, which gives one step and leaves 0.2.
    _owed += event.frameDelta;
    while (clip() && _owed >= 1) {
        --_owed;
        // Off the stage, due frames are used up without a step, so the clip does not rush to catch
        // up later.
        if (stage() && !step())
            return;
    }
}

bool ClipAsset::step() {
    clip()->nextFrame();
    if (!checkTrigger())
        return false;
    const bool last = clip()->currentFrame() == clip()->totalFrames();
    const bool left = clip()->currentLabel() != _label;
    if (!last && !left)
        return true;
    // The step has already entered the next range. If the label covers frames 5 to 9 of a longer
    // clip, reaching 10 leads back to 9.
    if (!_loop && !last)
        clip()->previousFrame();
    endRange();
    // This is false after a loop too, so further frames that are due wait for the next update.
    return false;
}

void ClipAsset::onTimer() {
    if (!clip())
        return;
    const std::int64_t now = RunClock::now();
    _place += _speed * double(now - std::exchange(_before, now)) / Screen::STAGE().frameRate();
    const int before = clip()->currentFrame();
    if (before < clip()->totalFrames()) {
        clip()->gotoAndStop(Util::saturated(roundHalfUp(_place)));
        if (!checkTrigger() || clip()->currentLabel() == _label)
            return;
        // One tick may skip several frames, so the way back is to the frame noted before the move.
        if (!_loop)
            clip()->gotoAndStop(before);
    }
    endRange();
}

// The animation has reached the end of its range.
void ClipAsset::endRange() {
    // A loop whose label cannot be found stops below, without an end label.
    if (_loop && clip()->gotoAndStop(_label))
        _place = clip()->currentFrame();
    else {
        // Copied first, because stopAnimation() clears _endLabel.
        const std::string next = _loop ? "" : _endLabel;
        stopAnimation();
        if (!next.empty()) {
            dispatchEvent(AssetEvent::ANIMATION_END);
            // If a listener has just started another animation, this call returns false and the
            // listener's choice stands.
            playAnimation(next);
        }
    }
    dispatchEvent(Event::CHANGE);
}

bool ClipAsset::checkTrigger() {
    const std::string& reached = clip()->currentLabel();
    if (!reached.starts_with(TRIGGER) || _label.starts_with(TRIGGER) || _label.empty())
        return true;
    // Taking over the label before the event keeps the range from counting as left, and the
    // trigger from being sent again on its next frame.
    _label = reached;
    const int round = _round;
    dispatchEvent(AssetEvent::ANIMATION_TRIGGER);
    return _playing && _round == round && clip();
}
