// One slot of a brawl room, with the controls by which the leader invites, moves and kicks.
#pragma once

#include "ui/game/GameSpriteContainer.h"

class BrawlRoomWindow;

class BrawlRoomSlotTile : public GameSpriteContainer {
public:
    static constexpr double HEIGHT = 62;

    BrawlRoomSlotTile(BrawlRoomWindow& window, int slot);

    // From 0.
    const int slot;
    // Takes the presses beside the buttons.
    Clip& frame = part<Clip>("frame");

    // Shows whoever is in the slot now.
    void update() override;
    // Opens the occupant's profile, or the invitations for an empty slot.
    void pressFrame();

private:
    void showButton(const std::string& name, bool shown, bool allowed);

    BrawlRoomWindow& _window;
};
