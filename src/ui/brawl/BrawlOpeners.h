// Opens the brawl windows from anywhere in the game.
#pragma once

class GameScreen;
class Message;

void showBrawlWindow(GameScreen* parent = nullptr);
// Opens the room that a reply describes, in place of all windows but the chat's. A record that cannot be read shows an
// error, and the windows stay.
void showBrawlRoomWindow(const Message& record);
bool isBrawlRoomWindowOpen();
