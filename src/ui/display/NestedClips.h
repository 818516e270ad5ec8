// Stopping and playing the clips nested in an object. The object itself is not affected.
#pragma once

class DisplayObject;

namespace Util {

// Pauses them at their current frames. Skips buttons.
void pauseChildren(const DisplayObject* object, bool deep = true);
void resumeChildren(const DisplayObject* object, bool deep = true);
// Resets them to the first frame, or with `random` to random ones, also within buttons.
void stopChildren(const DisplayObject* object, bool random = false, bool deep = true);
void playChildren(const DisplayObject* object, bool random = false, bool deep = true);

}  // namespace Util
