// Puts every window on the screen and remembers in which order they stand. One window may make another, its parent, slide
// away until it leaves itself.
//
//   DialogManager::showDialog(make<GuildWindow>(), {.parent = this});
//   if (GuildWindow* open = DialogManager::find<GuildWindow>()) …
#pragma once

#include <string>
#include <vector>

#include "ui/game/GameContainer.h"

class LoadingWindow;

struct DialogOptions {
    // Hides while the dialog is there.
    GameScreen* parent = nullptr;
    // Also while there is no connection to the server.
    bool force = false;
    int layer = GameContainer::LAYER_DIALOG;
};

class DialogManager : public EventDispatcher {
public:
    // Sends Event::CHANGE whenever a window has come or gone.
    static DialogManager& DISPATCHER();
    // Forgets everything, for a new start.
    static void reset() { _current.reset(); }

    // One that stands already comes to the front.
    static void showDialog(GameScreen* dialog, const DialogOptions& options = {});
    template <class T>
    static T* showDialog(const Ref<T>& dialog, const DialogOptions& options = {}) {
        showDialog(dialog.get(), options);
        return dialog.get();
    }
    static void showChatDialog(GameScreen* dialog) {
        showDialog(dialog, {.layer = GameContainer::LAYER_CHAT_WINDOWS});
    }
    template <class T>
    static T* showTransition(const Ref<T>& transition) {
        return showDialog(transition, {.layer = GameContainer::LAYER_TRANSITION});
    }

    // What a sweep leaves alone, and how the others go. It tells nobody and brings back no parents.
    struct Clear {
        bool removeLoading = true, removeChat = true;
        bool scrollOut = false;
    };
    static void clearDialogs(const Clear& clear);

    // The lowest window of a class.
    template <class T>
    static T* find() {
        for (const Entry& entry : DISPATCHER()._entries)
            if (T* found = dynamic_cast<T*>(entry.dialog.get()))
                return found;
        return nullptr;
    }
    // From the bottom to the top.
    static std::vector<Ref<GameScreen>> dialogs();
    static GameScreen* getLastDialog();
    static bool hasPopup() { return dialogCount() > 0; }
    static int dialogCount() { return int(DISPATCHER()._entries.size()); }
    // Where the windows that this one opens belong.
    static int getDialogLayer(const GameScreen* dialog);
    static int getDialogLayerCount(int layer);

    // The one cover of everything that has to be waited for. Unless told otherwise, the connection ends when the server
    // keeps silent. While the cover is up, another call changes its text and begins the wait anew.
    static void showLoading(const std::string& text = {}, bool timeout = true, double bgAlpha = 0.75,
                            bool bgTween = false);
    static void hideLoading();
    static bool isLoading() { return bool(DISPATCHER()._loading); }

    // After every change of the screen's size.
    static void repositionUI();

    static std::string getErrorName();
    // One that is not closeable stays when its button has been pressed.
    static void showError(const std::string& error, bool close = true);
    // The text for the code of a failed request, and for some a way out.
    static void showErrorCode(int errorCode);

private:
    struct Entry {
        Ref<GameScreen> dialog, parent;
        int layer;
    };

    Entry* entryOf(const GameScreen* dialog);
    void push(GameScreen* dialog, const DialogOptions& options);
    void onScrollOutStart(const Event& event);
    void onRemoved(const Event& event);
    static void showUpdate(int errorCode);

    static Ref<DialogManager> _current;

    std::vector<Entry> _entries;
    Ref<LoadingWindow> _loading;
};
