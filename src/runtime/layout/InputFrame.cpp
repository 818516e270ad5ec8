/*
 * Looks in the field's parent for the bitmap named after the field plus "Frame", and swaps its
 * picture.
 */
#include "runtime/layout/InputFrame.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Sprite.h"
#include "runtime/layout/PackagedArt.h"

void lightInputFrame(const DisplayObject& field, bool lit) {
    if (Bitmap* frame = field.parent() ? field.parent()->findPart<Bitmap>(field.name() + "Frame") : nullptr)
        frame->setPicture(PackagedArt::picture("ui/input", lit ? 2 : 1));
}
