// The residents in brawl rooms. Some host rooms of their own; all follow invitations, get ready and answer in the chat.
// A room tells them what has happened, and they react a moment later.
#pragma once

namespace world {

class Brawl;
class Player;

namespace brawlers {

void onInvited(Brawl& room, Player& resident);
void onJoined(Brawl& room, Player& player);
void onSpoken(Brawl& room);
void onChanged(Brawl& room);

}  // namespace brawlers

}  // namespace world
