// All clips within an object, at any depth: stopping, playing, and putting a new screen in order. The object itself
// stays as it is.
#pragma once

class DisplayObject;

namespace Util {

// Where they stand. Buttons are left alone.
void pauseChildren(const DisplayObject* object, bool deep = true);
void resumeChildren(const DisplayObject* object, bool deep = true);
// From the first frame, or each from any of its own, within buttons too.
void stopChildren(const DisplayObject* object, bool random = false, bool deep = true);
void playChildren(const DisplayObject* object, bool random = false, bool deep = true);

// Puts what a layout has placed on whole pixels. It ends at the first animated clip: what moves is drawn where it
// should be.
void setObjects(const DisplayObject* container);

}  // namespace Util
