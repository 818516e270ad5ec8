// The short ways to tell the player something or to ask a question. All texts are HTML.
//
//   confirm(this, lang::UI_FRIEND_REMOVE_CONFIRM({name}), [this] { … });
#pragma once

#include <functional>
#include <string>

#include "model/language/LanguageLink.h"

class DialogWindow;
class Object;

// Asks yes or no under the title "Confirm". The calls end with `owner`, which may be null; if it is a window, or a part
// of one, the dialog opens on that window's layer and closes with the owner.
DialogWindow* confirm(Object* owner, const std::string& text, std::function<void()> onYes,
                      std::function<void()> onNo = {});
// Asks yes or no under the given title.
DialogWindow* confirm(Object* owner, const std::string& title, const std::string& text, std::function<void()> onYes,
                      std::function<void()> onNo = {});
// Asks, above all windows, whether to change to another server instance for `purpose`.
void confirmServerChange(Object* owner, const std::string& purpose, std::function<void()> onYes);
// Shows a text under the title "Success", on the layer of the top window.
void showSuccess(const std::string& text);
// Shows a text with one button.
DialogWindow* inform(const std::string& title, const std::string& text);
// Shows a text under the title "Error", above all windows. Without `closeable` it stays when its button is pressed.
void showError(const std::string& text, bool closeable = true);
// Shows the text of a server's error code; for a missing currency or an old version it also offers the way out.
void showErrorCode(int errorCode);
