// Opens the chat from anywhere in the game.
#pragma once

#include <string>

class Conversation;
class GameScreen;

void showChatWindow();
bool isChatWindowOpen();
// Finds or begins the private conversation with a player, and opens its window if the chat is unlocked.
Conversation& showConversation(int charID, const std::string& name = {});
// Opens the moderators' tools for a player, on the layer of `parent`.
void showChatPlayerWindow(int charID, const std::string& name, GameScreen* parent);
// Lists the players whose messages are hidden.
void showChatIgnoresWindow(GameScreen* parent);
