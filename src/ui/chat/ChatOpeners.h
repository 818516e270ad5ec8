// Opens the chat from anywhere in the game.
#pragma once

#include <string>

class Conversation;
class GameScreen;
class Message;
struct DialogOptions;

void showChatWindow();
bool isChatWindowOpen();
// Finds or begins the private conversation with a player, and opens its window if the chat is unlocked.
Conversation& showConversation(int charID, const std::string& name);
// Opens the conversation for a message that arrives. Anybody can send one, so the window stays at the side and does not
// take the keyboard.
Conversation& hearConversation(int charID, const std::string& name = {});
// Tells why a private message was refused: in the conversation that was written to last, or else in a dialog.
void showPrivateRefusal(const Message& refusal);
// Opens the list of ignored players in place of `parent`.
void showChatIgnoresWindow(GameScreen* parent);
// Opens the moderators' tools for a player. The log is the HTML of the chat in question.
void showChatPlayerWindow(int charID, const std::string& name, const DialogOptions& options,
                          const std::string& log = {});
// Opens the latest mutes of a player, or of all for 0, in place of `parent`.
void showChatMuteLogWindow(int charID, GameScreen* parent);
