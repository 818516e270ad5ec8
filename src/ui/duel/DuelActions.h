// Challenging other players to duels, and answering them. What follows comes as pushes: the banners, and the battle.
#pragma once

// `online` tells the server whether the caller shows the target as online. If the target plays on another server
// instance, the player is offered to move there.
void doDuelSend(int charID, bool online = false);
void doDuelAccept(int charID);
// Without `load`, no loading window shows.
void doDuelDecline(int charID, bool load = true);
void doDuelCancel(int charID);

// Repeats the challenge for which the player has changed the server instance. Returns whether there was one.
bool checkKeptDuel();
