// Shows windows and keeps their stacking order. A window may hide its parent for as long as it is open. Also owns the
// tiles that float over the scene.
//
//   DialogManager::showDialog(make<GuildWindow>(), {.parent = this});
//   if (GuildWindow* open = DialogManager::find<GuildWindow>()) …
#pragma once

#include <string>
#include <vector>

#include "ui/dialog/TileSet.h"
#include "ui/game/GameContainer.h"

class LoadingWindow;
struct LoadingOptions;

struct DialogOptions {
    // A window to hide while the dialog is open.
    GameScreen* parent = nullptr;
    // Shows the dialog even while the connection is lost.
    bool force = false;
    int layer = GameContainer::LAYER_DIALOG;
    // The currencies (ids of CurrencyRef) to show above the window: gold, credits, energy, tickets.
    std::vector<int> currencies = {};
    // Leaves the game playable and the keyboard to whoever has it. Floating dialogs count as lower than all others.
    bool floating = false;
};

// The tiles that a scene wants around it.
struct SceneTiles {
    bool currencies = false, chat = false, battleControls = false;
};

class DialogManager : public EventDispatcher {
public:
    DialogManager();

    // Sends Event::CHANGE whenever a window opens or closes, and Event::CLOSE when all make way for another scene.
    static DialogManager& DISPATCHER();
    // Drops all state, for a restart.
    static void reset() { _current.reset(); }

    // A dialog that is already open comes to the front; one that has slid out slides in again.
    static void showDialog(GameScreen* dialog, const DialogOptions& options = {});
    template <class T>
    static T* showDialog(const Ref<T>& dialog, const DialogOptions& options = {}) {
        showDialog(dialog.get(), options);
        return dialog.get();
    }
    static void showChatDialog(GameScreen* dialog, bool floating = false) {
        showDialog(dialog, {.layer = GameContainer::LAYER_CHAT_WINDOWS, .floating = floating});
    }
    template <class T>
    static T* showTransition(const Ref<T>& transition) {
        return showDialog(transition, {.layer = GameContainer::LAYER_TRANSITION});
    }

    // Why all windows are closed. RESTART and ROOM_MODE remove them at once; for the others they slide out.
    enum class Clear {
        RESTART,
        ROOM_MODE,
        LOGOUT,
        // Keeps the chat.
        SCENE,
        // Keeps the chat, the transitions and the loading window.
        WINDOW,
    };
    // Closes all windows without sending CHANGE or restoring hidden parents.
    static void clearDialogs(Clear clear);

    // Returns the lowest open window of a class, or null.
    template <class T>
    static T* find() {
        for (const Entry& entry : DISPATCHER()._entries)
            if (T* found = dynamic_cast<T*>(entry.dialog.get()))
                return found;
        return nullptr;
    }
    // Returns the open dialogs, from the bottom to the top.
    static std::vector<Ref<GameScreen>> dialogs();
    // Returns the dialog in front, which takes the keys: of those that do not float, the last one on the highest layer.
    static GameScreen* getLastDialog();
    static bool hasPopup() { return dialogCount() > 0; }
    // Whether a dialog that does not float stands between the player and the game.
    static bool blocksGame();
    static int dialogCount() { return int(DISPATCHER()._entries.size()); }
    // Returns the layer for windows that are opened from `object` or from the window that contains it.
    static int getDialogLayer(const DisplayObject* object);
    static int getDialogLayerCount(int layer);

    // Shows the loading window above everything, or raises it. Loading.h calls this; use that to wait.
    static LoadingWindow& showLoading(const LoadingOptions& options);
    // Removes the loading window, whoever still waits.
    static void hideLoading();
    static bool isLoading() { return bool(DISPATCHER()._loading); }

    // Shows the given tiles and hides the others. Windows that ask for currencies get them in any case.
    static void showUI(const SceneTiles& tiles);
    // Takes all tiles down, with the chat.
    static void hideUI();
    static bool hasDialogUI() { return DISPATCHER()._dialogUI->shown(); }
    // Whether the currency tiles cover the top edge of the view.
    static bool hasDialogOffset();
    template <class T>
    static T* getBattleUI() {
        return DISPATCHER()._battleUI->find<T>();
    }
    // Call when the player's access to features may have changed.
    static void updateRestrictions();
    // Call when the screen's size has changed.
    static void repositionUI();

private:
    struct Entry {
        Ref<GameScreen> dialog, parent;
        int layer;
        std::vector<int> currencies;
        bool floating;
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
    // Whether the scene shows the currency tiles.
    bool _dialogUIWanted = false;
};
