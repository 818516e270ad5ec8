// The room in which the player waits for a brawl to begin: its slots, its chat and its rules. Requests change nothing
// on the screen; the server answers each with a push of the whole room, from which the window is redrawn.
#pragma once

#include "model/brawl/BrawlRoom.h"
#include "ui/game/GameSpriteWindow.h"

class BrawlRoomSlotTile;
class ChatBox;
class CheckBox;
class DialogWindow;
class DragSwap;

class BrawlRoomWindow : public GameSpriteWindow {
public:
    explicit BrawlRoomWindow(const Ref<BrawlRoom>& room);
    ~BrawlRoomWindow() override;

    const Ref<BrawlRoom> room;

    // Whether the player leads the room.
    bool leads() const;
    // For the slots' controls.
    void doSwap(int first, int second);
    void doKickConfirm(const CharacterData& player);
    void showInvitations();

    void remove() override;

private:
    void listenForPresses();
    void listenForPushes();
    Ref<DragSwap> makeDrag();
    void createTiles();
    void update() override;
    void updateButtons();

    void doStartConfirm();
    void doLeaveConfirm();
    void leave();
    void onRemovedFromRoom();
    // Shows a question in place of the one that is open. It closes when a change of the room leaves `applies` false.
    void showQuestion(const std::string& title, const std::string& text, std::function<void()> onYes,
                      std::function<bool()> applies = {});
    void closeQuestion();
    // Returns to the search.
    void close();

    ListView& list;
    ChatBox& chatBox;
    CheckBox& privateBox;
    const Ref<DragSwap> _drag;
    std::vector<Ref<BrawlRoomSlotTile>> _tiles;
    Weak<DialogWindow> _question;
    bool _leaveRefused = false;
};
