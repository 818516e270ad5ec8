// The chat window's tab for the guild chat. It loads the history when it is first shown to a membership.
#pragma once

#include "ui/chat/ChatBox.h"

class CharacterGuildData;

class ChatGuildPanel : public ChatBox {
public:
    ChatGuildPanel();

    void update() override;

private:
    void doMessage(const std::string& text) override;
    void loadHistory();
    void endLoading();

    Clip& loadingIcon = part<Clip>("loadingIcon");
    // The membership whose history is on its way, and who waits for it.
    Weak<CharacterGuildData> _loading;
    Ref<Object> _waiting;
};
