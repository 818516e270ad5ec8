// Opens the brawl windows from anywhere in the game.
#pragma once

class GameScreen;
class Message;

void showBrawlWindow(GameScreen* parent = nullptr);
// Opens the room that a reply describes.
void showBrawlRoomWindow(const Message& room);
bool isBrawlRoomWindowOpen();
