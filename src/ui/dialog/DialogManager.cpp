/*
 * Keeps the open dialogs in _entries, from bottom to top with the floating ones first, and puts
 * each on its screen layer. push() adds or raises an entry and listens to its dialog;
 * onScrollOutStart() brings back a hidden parent; onRemoved() drops the entry once the dialog has
 * left the stage, so a dialog that is sliding out still counts as open. clearDialogs() bypasses
 * that path and empties the list first. The loading window is held apart in _loading and has no
 * entry.
 */
#include "ui/dialog/DialogManager.h"

#include <algorithm>
#include <ranges>

#include "Main.h"
#include "events/tween/TweenEvent.h"
#include "runtime/base/ClassName.h"
#include "runtime/display/Stage.h"
#include "runtime/platform/Log.h"
#include "ui/dialog/LoadingWindow.h"
#include "ui/display/DisplayTree.h"
#include "ui/display/Screen.h"
#include "ui/game/GameSpriteWindow.h"

namespace {

// At a logout windows slide out; those with frames, and those that slide already, go at once.
bool slidesAway(const GameScreen& dialog) {
    return dynamic_cast<const GameSprite*>(&dialog) && !dialog.scrollingOut();
}

}  // namespace

Ref<DialogManager> DialogManager::_current;

DialogManager& DialogManager::DISPATCHER() {
    if (!_current)
        _current = make<DialogManager>();
    return *_current;
}

void DialogManager::showDialog(GameScreen* dialog, const DialogOptions& options) {
    if (!Main::DISCONNECTED() || options.force)
        DISPATCHER().push(dialog, options);
}

void DialogManager::push(GameScreen* dialog, const DialogOptions& options) {
    // Read before the entry is added, which would make it true for every dialog. The second test
    // catches a dialog that clearDialogs() has taken off the list but that is still sliding out.
    const bool again = entryOf(dialog) || dialog->scrollingOut();
    if (Entry* entry = entryOf(dialog)) {
        // Moves the entry to the end and keeps the order of the rest: raising A in A, B, C gives
        // B, C, A. The entry keeps its old parent, layer and other options; the new ones are not
        // taken over.
        std::rotate(entry, entry + 1, _entries.data() + _entries.size());
    } else {
        dialog->addEventListener(TweenEvent::SCROLL_OUT_START, this, &DialogManager::onScrollOutStart);
        dialog->addEventListener(Event::REMOVED_FROM_STAGE, this, &DialogManager::onRemoved);
        _entries.push_back({dialog, options.parent, options.layer, options.currencies, options.floating});
        trace("window: " + className(*dialog));
    }
    // A copy, because the partition below may move a floating entry away from the end.
    const Entry top = _entries.back();
    // Stable, so that both groups keep their stacking order. With the floating entries first,
    // blocksGame() need only look at the last entry.
    std::stable_partition(_entries.begin(), _entries.end(), [](const Entry& entry) { return entry.floating; });
    if (top.parent)
        top.parent->scrollOut(1, true);
    Screen::CONTAINER().addToLayer(dialog, top.layer);
    // Keys go to the new dialog, not to an input field that it covers.
    if (const DisplayObject* focus = Screen::STAGE().focus();
        focus && !top.floating && !Util::isWithin(focus, dialog) && getDialogLayer(focus) <= top.layer)
        Screen::STAGE().setFocus(nullptr);
    if (again) {
        dialog->center();
        dialog->scrollIn();
    }
    updateDialogUI();
    dispatchEvent(Event::CHANGE);
}

// The parent comes back while its dialog still slides away.
void DialogManager::onScrollOutStart(const Event& event) {
    const Entry* entry = entryOf(static_cast<GameScreen*>(event.currentTarget()));
    // clearDialogs() takes entries out before their dialogs slide, so no parent is found then and
    // none comes back.
    const Ref<GameScreen> parent = entry ? entry->parent : nullptr;
    // It may have been shown again meanwhile, or have left.
    if (!parent || !parent->stage() || !parent->scrollingOut())
        return;
    parent->center();
    parent->scrollIn();
}

void DialogManager::onRemoved(const Event& event) {
    auto* dialog = static_cast<GameScreen*>(event.currentTarget());
    dialog->removeEventListener(TweenEvent::SCROLL_OUT_START, this, &DialogManager::onScrollOutStart);
    dialog->removeEventListener(Event::REMOVED_FROM_STAGE, this, &DialogManager::onRemoved);
    // The entry may hold the last reference to the dialog, so `dialog` is not used after this.
    std::erase_if(_entries, [&](const Entry& entry) { return entry.dialog == dialog; });
    if (_entries.empty())
        Screen::STAGE().setFocus(nullptr);
    updateDialogUI();
    dispatchEvent(Event::CHANGE);
}

void DialogManager::clearDialogs(Clear clear) {
    DialogManager& all = DISPATCHER();
    std::vector<Entry> removed;
    std::erase_if(all._entries, [&](const Entry& entry) {
        // The comparisons rely on the order of the enum: SCENE and WINDOW keep the chat, while
        // LOGOUT, which stands before them, takes it down too. Below, RESTART and ROOM_MODE stand
        // before LOGOUT and so never slide.
        const bool stays = (clear >= Clear::SCENE && entry.layer == GameContainer::LAYER_CHAT_WINDOWS) ||
                           (clear == Clear::WINDOW && entry.layer == GameContainer::LAYER_TRANSITION);
        if (!stays)
            removed.push_back(entry);
        return !stays;
    });
    for (const Entry& entry : removed) {
        // Without this, each removal would run onRemoved() and send its own CHANGE.
        entry.dialog->removeEventListener(Event::REMOVED_FROM_STAGE, &all, &DialogManager::onRemoved);
        if (clear >= Clear::LOGOUT && slidesAway(*entry.dialog))
            entry.dialog->scrollOut();
        else
            entry.dialog->remove();
    }
    all.updateDialogUI();
    // The scene goes on here, so the loading window stays and no CLOSE is sent. CLOSE makes the
    // waiting requests of ask() release the screens they have disabled.
    if (clear == Clear::WINDOW)
        return;
    hideLoading();
    all.dispatchEvent(Event::CLOSE);
}

std::vector<Ref<GameScreen>> DialogManager::dialogs() {
    std::vector<Ref<GameScreen>> dialogs;
    for (const Entry& entry : DISPATCHER()._entries)
        dialogs.push_back(entry.dialog);
    return dialogs;
}

GameScreen* DialogManager::getLastDialog() {
    const auto fromTheTop = DISPATCHER()._entries | std::views::reverse;
    // max_element returns the first of equals, and the search starts at the top, so the upper one
    // of two dialogs on the same layer wins. A dialog that is the parent of another entry counts
    // as hidden and gets -1.
    const auto top = std::ranges::max_element(fromTheTop, {}, [&](const Entry& entry) {
        const bool hidden = std::ranges::count(fromTheTop, entry.dialog, &Entry::parent) > 0;
        return entry.floating || hidden ? -1 : entry.layer;
    });
    return top == fromTheTop.end() ? nullptr : top->dialog.get();
}

bool DialogManager::blocksGame() {
    const std::vector<Entry>& entries = DISPATCHER()._entries;
    return !entries.empty() && !entries.back().floating;
}

// Climbs from the object to the nearest open dialog around it, so a button inside a chat window
// yields the chat layer. Null, or an object outside all dialogs, yields LAYER_DIALOG.
int DialogManager::getDialogLayer(const DisplayObject* object) {
    for (; object; object = object->parent())
        if (const Entry* entry = DISPATCHER().entryOf(object))
            return entry->layer;
    return GameContainer::LAYER_DIALOG;
}

int DialogManager::getDialogLayerCount(int layer) {
    return int(std::ranges::count(DISPATCHER()._entries, layer, &Entry::layer));
}

// The result points into _entries, so it must not be kept across a change of that list.
DialogManager::Entry* DialogManager::entryOf(const DisplayObject* dialog) {
    auto entry = std::ranges::find_if(_entries, [&](const Entry& each) { return each.dialog == dialog; });
    return entry == _entries.end() ? nullptr : &*entry;
}

LoadingWindow& DialogManager::showLoading(const LoadingOptions& options) {
    Ref<LoadingWindow>& loading = DISPATCHER()._loading;
    // A loading window that already stands is used again, and `options` is then ignored; only its
    // place in the layer is renewed.
    if (!loading)
        loading = make<LoadingWindow>(options);
    Screen::CONTAINER().addToLayer(loading, GameContainer::LAYER_LOADING);
    return *loading;
}

void DialogManager::hideLoading() {
    // _loading is emptied before the removal, so isLoading() is already false for anything that
    // the removal sets off.
    if (Ref<LoadingWindow> loading = std::exchange(DISPATCHER()._loading, nullptr))
        loading->remove();
}
