// Puts every window on the screen and remembers in which order they stand. One window may make another, its parent,
// slide away until it leaves itself. It also keeps the tiles that float over the scene.
//
//   DialogManager::showDialog(make<GuildWindow>(), {.parent = this});
//   if (GuildWindow* open = DialogManager::find<GuildWindow>()) …
#pragma once

#include <string>
#include <vector>

#include "ui/dialog/TileSet.h"
#include "ui/game/GameContainer.h"

class LoadingWindow;

struct DialogOptions {
    // Hides while the dialog is there.
    GameScreen* parent = nullptr;
    // Also while there is no connection to the server.
    bool force = false;
    int layer = GameContainer::LAYER_DIALOG;
    // What the player is to have in sight above the window, by CurrencyRef: gold, credits, energy, tickets.
    std::vector<int> currencies = {};
};

class DialogManager : public EventDispatcher {
public:
    DialogManager();

    // Sends Event::CHANGE whenever a window has come or gone.
    static DialogManager& DISPATCHER();
    // Forgets everything, for a new start.
    static void reset() { _current.reset(); }

    // One that stands already comes to the front. One that has slid out once slides in again.
    static void showDialog(GameScreen* dialog, const DialogOptions& options = {});
    template <class T>
    static T* showDialog(const Ref<T>& dialog, const DialogOptions& options = {}) {
        showDialog(dialog.get(), options);
        return dialog.get();
    }
    static void showChatDialog(GameScreen* dialog) { showDialog(dialog, {.layer = GameContainer::LAYER_CHAT_WINDOWS}); }
    template <class T>
    static T* showTransition(const Ref<T>& transition) {
        return showDialog(transition, {.layer = GameContainer::LAYER_TRANSITION});
    }

    // Options of clearDialogs(), which sends no CHANGE and does not restore hidden parents.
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
    // Where the windows belong that are opened from this one, or from something in it.
    static int getDialogLayer(const DisplayObject* object);
    static int getDialogLayerCount(int layer);

    // The one cover of everything that has to be waited for. Unless told otherwise, the connection ends when the server
    // keeps silent. While the cover is up, another call changes its text and begins the wait anew.
    static void showLoading(const std::string& text = {}, bool timeout = true, double bgAlpha = 0.75,
                            bool bgTween = false);
    static void hideLoading();
    // Null while there is none.
    static LoadingWindow* loadingWindow() { return DISPATCHER()._loading.get(); }
    static bool isLoading() { return bool(DISPATCHER()._loading); }

    // What floats over a scene: above a room the player's currencies, above dungeons and battles what is needed there,
    // and everywhere the way to the chat. Nothing floats over the start screen.
    static void showUI(bool inRoom);
    static void hideUI();
    // The currencies alone. Windows that ask for some have them anywhere.
    static void showDialogUI() { DISPATCHER().setDialogUI(true); }
    static void hideDialogUI() { DISPATCHER().setDialogUI(false); }
    static bool hasDialogUI() { return DISPATCHER()._dialogUI->shown(); }
    // Whether they cover the upper edge of what is to be seen.
    static bool hasDialogOffset();
    static void setChatUIVisibility(bool visible) { DISPATCHER()._chatUI->setVisible(visible); }
    template <class T>
    static T* getBattleUI() {
        return DISPATCHER()._battleUI->find<T>();
    }
    // After every change of what the player may do.
    static void updateRestrictions();
    // After every change of the screen's size.
    static void repositionUI();

private:
    struct Entry {
        Ref<GameScreen> dialog, parent;
        int layer;
        std::vector<int> currencies;
    };

    Entry* entryOf(const DisplayObject* dialog);
    void push(GameScreen* dialog, const DialogOptions& options);
    void onScrollOutStart(const Event& event);
    void onRemoved(const Event& event);
    void setDialogUI(bool shown);
    void updateDialogUI();
    bool raised(const GameScreen& tile) const;

    static Ref<DialogManager> _current;

    std::vector<Entry> _entries;
    Ref<LoadingWindow> _loading;
    const Ref<TileSet> _dialogUI, _chatUI, _battleUI;
    // Whether the scene is to have the currencies.
    bool _dialogUIWanted = false;
};
