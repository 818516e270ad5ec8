/*
 * Plays a story or goes straight on without it. showStoryOnce() turns a seen dialog into null,
 * which showStory() treats like an empty one.
 */
#include "ui/story/Story.h"

#include "ui/dialog/DialogManager.h"
#include "ui/story/DialogPopup.h"

DialogPopup* showStory(const Ref<DialogRef>& dialog, Object* owner, std::function<void()> then) {
    if (!dialog || dialog->frames.empty()) {
        if (then)
            then();
        return nullptr;
    }
    const Ref<DialogPopup> popup = make<DialogPopup>(dialog);
    // Without an owner the popup itself owns the listener.
    if (then)
        popup->on(DialogPopup::CLEAR, owner ? owner : popup.get(), std::move(then));
    return DialogManager::showDialog(popup);
}

DialogPopup* showStoryOnce(const Ref<DialogRef>& dialog, Object* owner, std::function<void()> then) {
    return showStory(dialog && !dialog->getSeen() ? dialog : nullptr, owner, std::move(then));
}
