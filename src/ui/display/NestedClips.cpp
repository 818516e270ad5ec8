/*
 * Stops, resumes or resets the clips below an object. All four functions pass a small action to
 * eachClip, which filters the walk of eachBelow down to clips. Pausing and resuming leave the
 * current frame alone, while stopping and playing choose a start frame first.
 */
#include "ui/display/NestedClips.h"

#include "model/utility/Random.h"
#include "runtime/display/Clip.h"
#include "ui/display/DisplayTree.h"

namespace Util {

namespace {

void eachClip(const DisplayObject* object, bool deep, bool buttons, const std::function<void(Clip&)>& call) {
    eachBelow(object, deep, buttons, [&](DisplayObject& child) {
        if (Clip* clip = dynamic_cast<Clip*>(&child))
            call(*clip);
    });
}

int startFrame(const Clip& clip, bool random) {
    return random ? randomInt(1, clip.totalFrames()) : 1;
}

}  // namespace

void pauseChildren(const DisplayObject* object, bool deep) {
    eachClip(object, deep, false, [](Clip& clip) { clip.stop(); });
}

void resumeChildren(const DisplayObject* object, bool deep) {
    eachClip(object, deep, false, [](Clip& clip) { clip.play(); });
}

void stopChildren(const DisplayObject* object, bool random, bool deep) {
    // The frame is drawn anew for each clip, so with `random` equal clips need not show the same
    // one.
    eachClip(object, deep, true, [=](Clip& clip) { clip.gotoAndStop(startFrame(clip, random)); });
}

void playChildren(const DisplayObject* object, bool random, bool deep) {
    eachClip(object, deep, true, [=](Clip& clip) { clip.gotoAndPlay(startFrame(clip, random)); });
}

}  // namespace Util
