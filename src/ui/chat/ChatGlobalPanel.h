// The chat window's tab for the world chat, with the choice of the channel.
#pragma once

#include "ui/chat/ChatBox.h"

class ChatGlobalPanel : public ChatBox {
public:
    ChatGlobalPanel();

private:
    void doMessage(const std::string& text) override;
    void placeChannels();
    void changeChannel(int index);
};
