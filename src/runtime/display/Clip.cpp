/*
 * Plays timelines by placing, attaching and detaching one lasting child per slot. Every change of
 * frame ends in show(), which handlers may enter again. updateRunning() keeps a shared list of the
 * clips that are playing, on the stage and longer than one frame, and advanceAll() steps through
 * that list. The list holds bare pointers, so a clip has to leave it before it dies.
 */
#include "runtime/display/Clip.h"

#include <algorithm>

#include "runtime/layout/Layout.h"
#include "runtime/layout/Timeline.h"

namespace {

// The playing clips. One that stops during the pass leaves a gap.
std::vector<Clip*>& runningClips() {
    static std::vector<Clip*> clips;
    return clips;
}

const std::shared_ptr<const Timeline>& emptyTimeline() {
    static const auto EMPTY = std::make_shared<const Timeline>();
    return EMPTY;
}

}  // namespace

Clip::Clip() : _timeline(emptyTimeline()) {}

Clip::Clip(const std::string& layout) : Clip(layout.empty() ? emptyTimeline() : Layout::load(layout)) {
    setLayout(layout);
}

Clip::Clip(std::shared_ptr<const Timeline> timeline) : Clip() {
    setTimeline(std::move(timeline));
}

Clip::~Clip() {
    // Makes updateRunning() take the clip off the shared list, which would otherwise keep a
    // dangling pointer.
    _playing = false;
    updateRunning();
}

void Clip::setTimeline(std::shared_ptr<const Timeline> timeline) {
    _timeline = std::move(timeline);
    setBox(_timeline->box);
    _slots.reserve(_timeline->slots.size());
    for (const Timeline::Slot& slot : _timeline->slots) {
        // Each child starts as kept, that is detached by the clip, so show(1) attaches just those
        // that frame 1 has.
        _slots.push_back({slot.build()});
        if (!slot.name.empty())
            addPart(_slots.back().object);
    }
    show(1);
    setPlaying(_timeline->runs);
}

int Clip::totalFrames() const {
    return _timeline->frames;
}

const std::string& Clip::currentLabel() const {
    return _timeline->labelAt(_frame);
}

bool Clip::hasLabel(const std::string& label) const {
    return _timeline->labelled(label) > 0;
}

void Clip::gotoAndStop(int frame) {
    setPlaying(false);
    jump(frame);
}

void Clip::gotoAndPlay(int frame) {
    // Set before the jump, so that a handler which stops the clip during it has the last word.
    setPlaying(true);
    jump(frame);
}

bool Clip::gotoAndStop(const std::string& label) {
    int frame = _timeline->labelled(label);
    if (frame > 0)
        gotoAndStop(frame);
    return frame > 0;
}

bool Clip::gotoAndPlay(const std::string& label) {
    int frame = _timeline->labelled(label);
    if (frame > 0)
        gotoAndPlay(frame);
    return frame > 0;
}

void Clip::nextFrame() {
    gotoAndStop(_frame + 1);
}

void Clip::previousFrame() {
    gotoAndStop(_frame - 1);
}

void Clip::play() {
    setPlaying(true);
}

void Clip::stop() {
    setPlaying(false);
}

void Clip::settle() {
    stop();
    _frame = 1;
    _timeline = emptyTimeline();
    // Children in the clip stay, as it holds them itself; detached ones lose this reference. A
    // show() under way ends too, as it reads the slot count on each step.
    _slots.clear();
    forgetParts();
}

void Clip::advanceAll() {
    std::vector<Clip*>& clips = runningClips();
    // Those that start meanwhile have shown nothing of their present frame yet.
    for (std::size_t i = 0, count = clips.size(); i < count; ++i)
        if (Clip* clip = clips[i])
            clip->jump(clip->_frame < clip->totalFrames() ? clip->_frame + 1 : 1);
    std::erase(clips, nullptr);
}

void Clip::stageChanged(bool shown) {
    updateRunning();
    Sprite::stageChanged(shown);
}

void Clip::setPlaying(bool playing) {
    _playing = playing;
    updateRunning();
}

void Clip::updateRunning() {
    // A clip off the stage keeps _playing and so resumes when it returns.
    bool running = _playing && totalFrames() > 1 && stage();
    if (running == _running)
        return;
    _running = running;
    std::vector<Clip*>& clips = runningClips();
    if (running)
        clips.push_back(this);
    else
        *std::find(clips.begin(), clips.end(), this) = nullptr;
}

void Clip::jump(int frame) {
    frame = std::clamp(frame, 1, totalFrames());
    if (frame != _frame)
        show(frame);
}

// Handlers of "added" and "removed" may send the clip to another frame from within.
void Clip::show(int frame) {
    _frame = frame;
    // If a handler moves the clip to another frame, the inner call has placed the children for it,
    // and this pass must not go on with the old one.
    for (std::size_t i = 0; i < _slots.size() && _frame == frame; ++i) {
        const Timeline::Key* key = _timeline->slots[i].at(frame);
        Child& child = _slots[i];
        bool inside = child.object->parent() == this;
        // Leaves alone what code has taken out or put elsewhere: such a child is neither inside
        // nor both kept and without a parent. The key is applied before attaching, so handlers of
        // the addition find the child in place.
        if (key && (inside || (child.kept && !child.object->parent())))
            key->apply(*child.object);
        if (key && child.kept)
            attach(i);
        else if (!key && !child.kept && inside) {
            // Set before the removal, so that a handler which changes the frame can have the child
            // attached again.
            child.kept = true;
            removeChild(child.object.get());
        }
    }
}

// Directly above what is still there of the slots below; code may have added children of its own.
void Clip::attach(std::size_t slot) {
    _slots[slot].kept = false;
    if (_slots[slot].object->parent())
        return;
    int index = 0;
    // Goes down until a slot yields an index above 0. If the nearest such child is at index 4, the
    // new one goes to 5; if there is none, it goes to the bottom.
    for (std::size_t below = slot; below-- > 0 && index == 0;)
        index = childIndex(_slots[below].object.get()) + 1;
    addChildAt(_slots[slot].object.get(), index);
}
