// Plays a story dialog and goes on afterwards.
//
//   showStoryOnce(DialogBook::lookup(link), this, [this] { summon(); });
#pragma once

#include <functional>

#include "model/dialog/DialogBook.h"

class DialogPopup;

// `then` runs when the popup begins to close, while it is still in the dialog stack, and ends with `owner`. For a null
// or empty dialog nothing is shown, `then` runs at once and null is returned.
DialogPopup* showStory(const Ref<DialogRef>& dialog, Object* owner = nullptr, std::function<void()> then = {});
// Shows a story as above, unless the character has seen it: then `then` runs at once and null is returned.
DialogPopup* showStoryOnce(const Ref<DialogRef>& dialog, Object* owner = nullptr, std::function<void()> then = {});
