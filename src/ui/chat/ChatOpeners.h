// Opens the chat from anywhere in the game.
#pragma once

#include <string>

void showChatWindow();
// Opens the private talk with a player.
void showConversation(int charID, const std::string& name = {});
